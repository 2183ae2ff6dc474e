import '../../src/engine/headless';
import { configDocument as tables } from '../../server/content';
import { paths } from '../../src/common/picturePaths';
import { eventPicture, eventRows } from '../../src/windows/rotateActivity/events';

/** How the names of the events' pictures begin; some go on with what only the running game knows. */
export const eventPictures = (): string[] =>
  Object.values(eventRows).flatMap(({ type, icon }) => [
    icon,
    ...(['banner', 'banner_big'] as const).map((size) => eventPicture(type, size).replace(/(undefined|0)$/, '')),
  ]);

/** Pictures and figures whose names the game puts together from the rows of the sample configuration. */
export function rowPictures(): string[] {
  const { hero, heroIllustrates, heroSkillNum, equipHeros, artifactAttrs, starMarks, smithyEquips } = tables;
  const { goodsCfgs, exploreBuffs, darkAirEquips, guildHuntingBosss } = tables;
  return [
    ...(hero ?? []).map(({ animation1 }) => paths.getHeroSpine(animation1)),
    ...(heroIllustrates ?? []).flatMap(({ uuid }) => [
      paths.getHeroHead(uuid),
      paths.getHeroHeadIcon(uuid),
      paths.getHeroIcon(uuid),
    ]),
    ...(heroSkillNum ?? []).flatMap(({ talentIcon }) => talentIcon.map(paths.getHeroTalentIcon)),
    ...(equipHeros ?? []).map(({ equipIcon }) => paths.getEquipItemIcon(equipIcon)),
    ...(artifactAttrs ?? []).map(({ icon }) => paths.getGodHoodIcon(icon)),
    ...(starMarks ?? []).map(({ starSignType, starSignPosition }) =>
      paths.getStarMarkIcon(starSignType, starSignPosition),
    ),
    // Star marks have pictures of their own, by sign and place.
    ...(goodsCfgs ?? []).flatMap(({ type }) => (type.startsWith('starMark') ? [] : paths.getItemIcon(type))),
    ...(smithyEquips ?? []).map(({ uuid }) => paths.getSmithEquipSpr(uuid)),
    ...(exploreBuffs ?? []).flatMap(({ picture }) => (picture ? paths.getLKDigBuffIcon(picture) : [])),
    ...(darkAirEquips ?? []).map(({ icon }) => `images/windows/activity/dark/equip/${icon}`),
    ...(guildHuntingBosss ?? []).flatMap(({ skillIcon }) =>
      skillIcon.map((name) => `images/windows/guild/guildTrialsUI/${name}`),
    ),
  ];
}
