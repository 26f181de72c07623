import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';

/** How to keep the app running in the background on one make of phone. */
export type PhoneMaker = { name: string; steps: string[] };

const OPPO_STEPS = [
  `Open Settings → Apps → App management → ${MOBILE_APP_NAME} → Battery usage.`,
  'Turn ON “Allow auto launch” and “Allow background activity”.',
  `Open Recent apps, tap the ⋮ menu on ${MOBILE_APP_NAME}, and tap Lock.`,
];

/** Some phones name a brand of the maker; the first match counts. */
const MAKERS: (PhoneMaker & { brands: string[] })[] = [
  {
    brands: ['xiaomi', 'redmi', 'poco'],
    name: 'Xiaomi / Redmi / POCO',
    steps: [
      `Open Settings → Apps → Manage apps → ${MOBILE_APP_NAME} → turn Autostart ON.`,
      'On the same page, tap Battery saver → choose No restrictions.',
      `Open Recent apps, press and hold ${MOBILE_APP_NAME}, and tap the lock icon.`,
    ],
  },
  {
    brands: ['vivo', 'iqoo'],
    name: 'Vivo / iQOO',
    steps: [
      `Open Settings → Battery → Background power consumption management → ${MOBILE_APP_NAME} → Allow.`,
      `Open Settings → Apps → Autostart (or i Manager → App manager → Autostart manager) → turn ${MOBILE_APP_NAME} ON.`,
      `Open Recent apps and swipe down on ${MOBILE_APP_NAME} to lock it.`,
    ],
  },
  { brands: ['realme'], name: 'Realme', steps: OPPO_STEPS },
  { brands: ['oppo'], name: 'Oppo', steps: OPPO_STEPS },
];

const OTHER_MAKER: PhoneMaker = {
  name: 'Your phone',
  steps: [
    `Open Settings → Apps → ${MOBILE_APP_NAME} → Battery → choose Unrestricted (or No restrictions).`,
    `If your phone has an Autostart setting, turn it ON for ${MOBILE_APP_NAME}.`,
  ],
};

/** `brand` is the maker's name as the phone reports it. */
export function phoneMaker(brand: string | undefined): PhoneMaker {
  const reported = (brand ?? '').toLowerCase();
  return MAKERS.find(({ brands }) => brands.some((name) => reported.includes(name))) ?? OTHER_MAKER;
}
