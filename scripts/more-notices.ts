import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

/** The build finds one notice a package, and none of what only runs in workers. */
const MISSED = [
  ['@jsquash/jpeg', 'LICENSE'],
  ['@jsquash/jpeg (MozJPEG, libjpeg-turbo)', 'codec/LICENSE.codec.md'],
  ['@expo-google-fonts/noto-sans (the font)', 'LICENSE_FONT'],
] as const;

/** Adds the notices that the build misses to the file of all others. */
export function moreNotices(fileName: string): Plugin {
  return {
    name: 'more-notices',
    apply: 'build',
    generateBundle: {
      order: 'post',
      handler(_, files) {
        const file = files[fileName];
        if (file?.type !== 'asset') return this.error(`There is no ${fileName} to add notices to.`);
        const notices = MISSED.map(([name, path]) => {
          const folder = `node_modules/${name.replace(/ .*/, '')}`;
          return `\n## ${name}\n\n${readFileSync(`${folder}/${path}`, 'utf8').trim()}\n`;
        });
        file.source = [file.source, ...notices, `\n${JPEG_GROUP}\n`].join('');
      },
    },
  };
}

/** What the codec's license asks to be said. */
const JPEG_GROUP = 'This software is based in part on the work of the Independent JPEG Group.';
