import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

export const EyeOffIcon = animatedIcon('EyeOffIcon', {
  parts: [
    'M10.733 5.076a10.744 10.744 0 0 1 11.205 6.575 1 1 0 0 1 0 .696 10.8 10.8 0 0 1-1.444 2.49',
    'M14.084 14.158a3 3 0 0 1-4.242-4.242',
    'M17.479 17.499a10.75 10.75 0 0 1-15.417-5.151 1 1 0 0 1 0-.696 10.75 10.75 0 0 1 4.446-5.143',
    // A piece runs along the slash, and the next dash fills it behind.
    { path: 'm2 2 20 20', animate: { length: ['0 1', '2 1'], offset: [0, 2], opacity: [0, 1], duration: 0.6 } },
  ],
});
