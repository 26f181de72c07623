/*
 * Sets up the working copy of the ERP configuration, with its reading, checking, tidying and
 * messages, and passes a saved one on to the frame.
 */
import { failureText } from '#app/foundation/service/request.ts';
import { useWorkingCopy } from '#app/foundation/ui/forms/use-working-copy.ts';
import { type ErpConfig, readErpConfig } from '#app/frame/navigation/erp-config.ts';
import { upgradeRoleAccess } from '#app/frame/navigation/upgrade-role-access.ts';
import { useChangeFrame } from '#app/frame/shell/use-change-frame.ts';
import { dropLostTags, findConfigProblem } from './change-config.ts';

/**
 * Null passes through unread. Otherwise `readErpConfig` comes first, and `upgradeRoleAccess` works
 * on its result.
 */
const readCurrent = (config: ErpConfig | null) => config && upgradeRoleAccess(readErpConfig(config));

/** The business's configuration as it is being edited. What is saved shows in the sidebar at once. */
export function useConfiguration() {
  const changeFrame = useChangeFrame();
  return useWorkingCopy<ErpConfig>('/erp-config', {
    name: 'ERP configuration',
    method: 'PUT',
    isReadAtOnce: true,
    accept: readCurrent,
    findProblem: findConfigProblem,
    tidy: dropLostTags,
    unsaved: "Your changes to the ERP configuration haven't been saved yet.",
    // A null status gets its text from `failureText`; an answer with a status gets the fixed
    // sentence.
    saveFailure: (answer) =>
      answer.status === null ? failureText(answer, '', 'Network error') : 'ERP configuration save failed',
    onSaved: (config) => changeFrame('/erp-config', config),
  });
}

/**
 * Derived from the hook, so the section's props follow its result.
 */
export type Configuration = ReturnType<typeof useConfiguration>;
