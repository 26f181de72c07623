import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { usePhoneLayout } from './use-phone-layout.ts';

/** True where a desk shows cards in place of tables: on phones, and in the app also on a wide one. */
export function useCompactLayout(): boolean {
  const isPhone = usePhoneLayout();
  return useIsNativeApp() || isPhone;
}
