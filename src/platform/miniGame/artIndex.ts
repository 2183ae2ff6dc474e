import type { ArtIndex } from '../../engine';

/** The build puts the index of its art here. */
const index: ArtIndex = { atlases: [], images: {}, spine: {}, audio: {} };
export default index;
