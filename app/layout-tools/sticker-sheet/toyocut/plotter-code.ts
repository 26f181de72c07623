/**
 * How the Toyocut plotter's files write their commands: each character as another, between a fixed beginning and end.
 * These values are our own until the plotter's are put in their place. Until then no plotter reads a cut file.
 */
export const PLOTTER_CODE = {
  /** As it stands in the file. */
  prefix: 'QVCUT-01:A=',
  suffix: '=Z',
  characters: {
    P: '',
    U: 'u',
    D: 'd',
    '0': 'k',
    '1': 'm',
    '2': 'p',
    '3': 'r',
    '4': 's',
    '5': 't',
    '6': 'v',
    '7': 'w',
    '8': 'x',
    '9': 'y',
    '-': '~',
    ',': '.',
    ';': '/',
  } as Record<string, string>,
};
