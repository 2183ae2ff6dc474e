/** Stands in for the publisher's script, which lies in the folder of a mini-game: it knows the player, and says no more. */
const user = { code: 'c', sdk_token: 't', cp_uid: 'newcomer', uid: 'u', openid: 'o' };
module.exports = new Proxy(
  { gameInit: (_, done) => done(user, true) },
  { get: (sdk, name) => sdk[name] ?? (() => undefined) },
);
