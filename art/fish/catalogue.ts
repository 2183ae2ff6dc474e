/*
 * Assembles the picture for each catch, by number, from short text lines. A line for a fish names
 * form, colour and pattern for fishBody; a line for another animal names either a ready emoji or
 * one of three animals drawn in the body module. Both may add an emoji that is worn at a fixed
 * spot. The third group is plain objects on a ripple of water. The pictures are strings made once,
 * when the module loads, and are then kept in a read-only map and in the list anyOf.
 */
import { type EmojiName, emoji } from '../draw/paint';
import { moved, shape } from '../rig/ink';
import { type FormName, face, fishBody, halo, type PatternName, seahorse, starfish, urchin } from './body';

/**
 * The last word of a line must be one of these, or be left out for the head.
 */
type Spot = 'head' | 'mouth' | 'back';
const spots: Record<Spot, readonly [x: number, y: number, size: number, turn: number]> = {
  head: [18, -44, 44, 8],
  mouth: [64, 26, 40, 0],
  back: [-8, 2, 40, 0],
};

/**
 * The spots are the same for each form and do not follow its outline. That is why flat or wide
 * bodies such as the ray name a spot themselves instead of taking the head.
 */
const worn = (name: EmojiName, spot: Spot): string => {
  const [x, y, size, turn] = spots[spot];
  // The emoji is drawn around 0, 0 and only then placed, so the turn tilts it about its own
  // middle.
  return moved(emoji(name, 0, 0, size, 2.5), x, y, turn);
};

/** "form colour pattern [thing [spot]]", by number; a "*" before the form shines. */
const fish: Record<number, string> = {
  21001: 'slim #8fb3c4 lines',
  21002: 'round #d9bf7e spots',
  21003: '*slim #5f78c9 plain diya-lamp',
  21004: 'round #e0a35c plain musical-note mouth',
  21005: 'slim #9fc0d8 scales',
  21006: 'slim #7fc29a lines speech-balloon mouth',
  21007: 'long #a8b96a lines',
  21008: 'round #a59a8c spots rock mouth',
  21009: 'slim #b5d08a plain leaf-fluttering-in-wind',
  21010: 'slim #d9a873 spots sun',
  21011: 'slim #c9d7e8 plain feather',
  21012: 'slim #f0ead8 lines',
  21013: 'round #5cb6d9 bands sweat-droplets mouth',
  21014: 'round #d98a5c bands',
  21015: 'flat #c98b54 spots coin mouth',
  21016: 'slim #b0783f plain chestnut',
  21017: 'round #e86a5c plain mushroom',
  21018: 'tall #7fd0c8 plain droplet mouth',
  21019: 'tall #6fae5a lines',
  21020: 'slim #8a5ca8 bands grapes',
  21021: 'round #d9944a scales coin mouth',
  21022: 'long #c0c8d8 lines sewing-needle mouth',
  21023: 'puffer #b8c4d4 plain thread mouth',
  21024: 'slim #e87aa0 lines ribbon',
  21025: 'slim #f0d080 plain ticket mouth',
  21026: 'slim #cfe8f8 plain snowflake',
  21027: 'slim #e05c5c bands gloves mouth',
  21028: '*slim #a0e8e0 plain sparkles',
  21029: 'long #b0dcf5 lines ice mouth',
  21030: 'slim #9ab8e0 scales cloud-with-snow',
  21031: 'slim #c8c2dc plain fog',
  21032: 'slim #7a7aa0 lines muted-speaker mouth',
  21033: 'round #e8e4f4 plain ghost',
  21034: 'slim #57527c plain sunglasses',
  21035: '*tall #7ae0b8 plain',

  22001: 'big #c9743a scales',
  22002: 'round #e0b070 bands bread',
  22003: 'round #e8c040 plain bell mouth',
  22004: 'slim #4a90c0 bands ribbon',
  22005: 'round #7a8ac0 bands zzz',
  22006: 'round #c05c4a plain open-book mouth',
  22007: 'long #7a9a4a spots herb',
  22008: 'round #a8c060 bands',
  22009: 'big #c0ccd8 scales sparkles',
  22010: 'big #6a8a4a plain stethoscope mouth',
  22011: 'slim #f0a070 lines',
  22012: 'slim #a8d8e8 lines bubbles mouth',
  22013: 'big #6a70a0 plain high-voltage',
  22014: 'round #e87a6a scales salt mouth',
  22015: 'ray #e05c8a bands ribbon back',
  22016: 'big #8a6240 lines deciduous-tree',
  22017: 'round #7a5cc0 spots blueberries mouth',
  22018: 'round #a08060 bands owl',
  22019: 'long #6a6a78 lines badger',
  22020: 'round #f0b840 plain honeybee',
  22021: 'ray #5c8ae0 lines umbrella back',
  22022: 'round #e8e0d0 plain teapot mouth',
  22023: 'tall #a03a6a bands',
  22024: 'big #c0a050 scales gear back',
  22025: 'big #c08a6a spots money-bag mouth',
  22026: 'big #8aa8b8 plain scarf back',
  22027: '*long #5cc8a8 lines',
  22028: 'flat #a8b8c8 plain sled mouth',
  22029: 'long #e08a6a spots',
  22030: 'round #8ac8f0 bands snowflake',
  22031: 'big #8a8a98 plain fishing-pole',
  22032: 'long #6a88a8 bands compass mouth',
  22033: 'big #3e3c60 plain new-moon',
  22034: 'round #8a6ac8 plain puzzle-piece mouth',
  22035: 'long #a8a0d8 lines megaphone mouth',

  23001: 'big #a8a070 spots',
  23002: 'big #6a8a8a spots hook mouth',
  23003: 'big #606a80 bands anchor mouth',
  23004: 'long #8a8a7a scales cheese-wedge mouth',
  23005: 'long #7a9a50 bands',
  23006: 'cat #a08a74 plain zzz',
  23007: 'big #e0904a scales glasses mouth',
  23008: 'flat #f0ece0 plain',
  23009: 'long #f08a6a spots mountain mouth',
  23010: 'shark #4a5a90 plain cloud-with-rain',
  23011: 'cat #8a6240 lines wood mouth',
  23012: 'long #9a8a4a bands deer',
  23013: 'long #5a7a3a scales shamrock',
  23014: 'eel #6a4a9a plain top-hat',
  23015: 'shark #b05c4a bands',
  23016: 'big #e0c060 scales candle',
  23017: 'shark #e0dce8 spots',
  23018: 'marlin #5aa8e8 lines',
  23019: 'cat #d0d8e4 plain',
  23020: 'long #80b8f0 scales crown',
  23021: 'sun #d8eaf4 plain ice mouth',
  23022: 'shark #8a80b8 plain zzz',
  23023: 'big #b8b8c8 plain fog',
  23024: '*eel #2e6a8a lines red-paper-lantern',
  23025: '*shark #3a7ac8 lines crown',
};

/** "animal [turn of its colours [thing [spot]]]"; those without a ready picture are drawn here. */
const drawn = { urchin, starfish, seahorse };
/**
 * The second word has two meanings. For a ready picture it is an angle in degrees by which the
 * hues are turned, with 0 for the natural colours; for urchin, starfish and seahorse it is the
 * colour itself. It cannot be left out when a thing follows, since words are read by position.
 */
const beings: Record<number, string> = {
  24001: 'jellyfish 0 diya-lamp mouth',
  24002: 'squid 0 red-paper-lantern mouth',
  24003: 'snail 0',
  24004: 'crab 0',
  24005: 'urchin #7a4a8a',
  24006: 'shrimp 0',
  24007: 'lobster 30',
  24008: 'frog 0',
  24009: 'turtle 0 memo mouth',
  24010: 'urchin #e8c84a',
  24011: 'starfish #f07a4a',
  24012: 'oyster 0 musical-notes',
  24013: 'lobster 0 clipboard mouth',
  24014: 'crab 40 yarn mouth',
  24015: 'spider 0 bubbles mouth',
  24016: 'lizard 0 fallen-leaf',
  24017: 'turtle 300 mushroom',
  24018: 'crab 30 coin mouth',
  24019: 'oyster 0 purse mouth',
  24020: 'jellyfish 60 top-hat',
  24021: 'shrimp 0 mirror mouth',
  24022: 'squid 40 candle',
  24023: 'lobster 0 receipt mouth',
  24024: 'crab 200 snowflake',
  24025: 'shrimp 180 ice mouth',
  24026: 'spiral-shell 180 snowflake',
  24027: 'squid 200 accordion mouth',
  24028: 'oyster 60 speech-balloon',
  24029: 'lobster 220 ghost',
  24030: 'jellyfish 180 wedding',
  24031: 'crab 240 fog',
  24032: 'seahorse #9a9ae8 crescent-moon head',
  24033: 'spiral-shell 0 candle',
  24034: 'turtle 60 sparkles',
  24035: 'octopus 0 glowing-star',
};

/**
 * The position in this list makes the number, starting from 25001: sailboat, with 12 names before
 * it, is 25013, and the 37 names end at 25037. New ones belong at the end, since an insertion
 * would renumber those behind it.
 */
const sundries: EmojiName[] = [
  ...(['hiking-boot', 'gloves', 'socks', 'billed-cap', 'teacup-without-handle', 'fork-and-knife'] as const),
  ...(['wood', 'jar', 'bottle-with-popping-cork', 'framed-picture', 'love-letter', 'world-map'] as const),
  ...(['sailboat', 'duck', 'flute', 'red-paper-lantern', 'candle', 'crystal-ball', 'oil-drum', 'wheel'] as const),
  ...(['compass', 'canoe', 'anchor', 'drum', 'postal-horn', 'banjo', 'tooth', 'ring', 'package', 'old-key'] as const),
  ...(['nut-and-bolt', 'bucket', 'goal-net', 'knot', 'spiral-shell', 'glowing-star', 'fire'] as const),
];

/** Turns the colours of a ready picture. */
function tinted(svg: string, degrees: number): string {
  // With 0 degrees the picture is returned as it is, without a filter around it.
  if (!degrees) return svg;
  // The id depends on the angle alone, so two pictures with the same id also carry the same
  // filter.
  const id = `h${degrees}`;
  // The filter's area reaches 20% past the picture on each side, so that strokes at the border are
  // not cut off.
  return `<filter id="${id}" x="-20%" y="-20%" width="140%" height="140%"><feColorMatrix type="hueRotate" values="${degrees}"/></filter><g filter="url(#${id})">${svg}</g>`;
}

/**
 * The size is chosen by comparing numbers as text, which works because they have five digits:
 * '21035' sorts before '22' and gets 0.86, '22001' sorts after '22' but before '23' and gets 0.94,
 * and the rest get 1.
 */
function swimmer(line: string, size: number): string {
  // The cast checks nothing. Words must be separated by single spaces, and a misspelt form,
  // pattern or spot passes the compiler but throws while the module loads, because the table has
  // no such entry.
  const [form, color, pattern, thing, spot = 'head'] = line.split(' ') as [
    string,
    string,
    PatternName,
    EmojiName?,
    Spot?,
  ];
  const shines = form.startsWith('*');
  // The star is only a mark for the light and has to go before the lookup: '*slim' is no key of
  // forms.
  const body = fishBody(form.replace('*', '') as FormName, color, pattern);
  // The light comes first and so lies behind the fish. It stays outside moved and keeps its full
  // size, while the worn thing is inside and shrinks with the body: at 0.86, a hat of 44 is about
  // 38 wide.
  return (shines ? halo(color) : '') + moved(body + (thing ? worn(thing, spot) : ''), 0, 4, 0, size);
}

/**
 * Unlike a swimmer, a being has no size of its own and is drawn at full scale. The empty last line
 * of anyOf never gets here as text; it is replaced by 'crab 0'.
 */
function being(line: string): string {
  const [animal, color, thing, spot = 'head'] = line.split(' ') as [string, string, EmojiName?, Spot?];
  // Decides how the second word is read: as a colour for the animals in drawn, otherwise as a
  // number of degrees.
  const own = animal in drawn;
  // Urchin and starfish come without eyes and get a face in their middle. The seahorse is shown
  // from the side, where a face seen from the front would not fit, and emoji bring their own
  // looks.
  const body = own
    ? drawn[animal as keyof typeof drawn](color) + (animal === 'seahorse' ? '' : face(0, 0, 1.1))
    : tinted(emoji(animal as EmojiName, 0, 4, 112, 4), Number(color));
  // Added after the tint, so the thing keeps its natural colours: the ice of the shrimp turned by
  // 180 degrees stays as it is.
  return body + (thing ? worn(thing, spot) : '');
}

/**
 * Put before the object in the string, so the object is painted over it and seems to float.
 */
const ripple = shape('M-54 46 Q-28 38 0 46 Q28 54 54 46 Q30 62 0 58 Q-30 54 -54 46Z', '#5fb8e0', 0);

/** Everything that can be caught, by its number, around the middle of a square of 170. */
export const catches: ReadonlyMap<number, string> = new Map([
  ...Object.entries(fish).map(([id, line]): [number, string] => [
    Number(id),
    swimmer(line, id < '22' ? 0.86 : id < '23' ? 0.94 : 1),
  ]),
  ...Object.entries(beings).map(([id, line]): [number, string] => [Number(id), being(line)]),
  ...sundries.map((name, i): [number, string] => [25_001 + i, ripple + emoji(name, 0, -2, 100, 4)]),
]);

/** Any fish of a kind, for orders that are not particular. */
export const anyOf = ['slim #7fb8d8 plain', 'round #f0a84a bands', 'big #6a88c8 scales', ''].map((line, i) =>
  line ? swimmer(line, 0.8 + 0.1 * i) : being('crab 0'),
);
