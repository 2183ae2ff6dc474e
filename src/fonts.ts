import title from '@fontsource/fredoka/files/fredoka-latin-600-normal.woff2?url';
import text from '@fontsource/nunito/files/nunito-latin-700-normal.woff2?url';
import bold from '@fontsource/nunito/files/nunito-latin-900-normal.woff2?url';
import { within } from './engine';

const PATIENCE_MS = 3000;

/**
 * Texts are drawn once: their fonts must be there before the first one. A late one serves from the next start on, so that
 * all texts look alike until then. Chinese comes from the device.
 */
export async function loadFonts(): Promise<void> {
  const faces = [
    new FontFace('Fredoka', `url(${title})`, { weight: '700' }),
    new FontFace('Nunito', `url(${text})`, { weight: '400' }),
    new FontFace('Nunito', `url(${bold})`, { weight: '700' }),
  ];
  await Promise.allSettled(faces.map(async (face) => document.fonts.add(await within(face.load(), PATIENCE_MS))));
}
