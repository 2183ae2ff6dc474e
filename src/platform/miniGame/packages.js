/* Begins the first package of a mini-game: keeps the code of all packages, and runs each part when it is wanted. */
const game = (globalThis.miniGame = {
  parts: {},
  made: {},
  coming: null,
  /** What a part exports; a promise of it while the second package is not there. */
  require(name) {
    if (game.made[name]) return game.made[name].exports;
    if (!game.parts[name]) return game.bring().then(() => game.require(name));
    const made = { exports: {} };
    game.made[name] = made;
    try {
      game.parts[name](game.require, made.exports, made);
    } catch (error) {
      delete game.made[name];
      throw error;
    }
    return made.exports;
  },
  /** One that did not come is asked for again with the next window. */
  bring() {
    game.coming ??= new Promise((success, fail) => {
      const load = host.loadSubpackage ?? host.loadSubPackage;
      load.call(host, { name: 'windows', success, fail });
    }).catch((error) => {
      game.coming = null;
      throw new Error(`The windows did not arrive: ${error?.errMsg ?? error}`);
    });
    return game.coming;
  },
});
