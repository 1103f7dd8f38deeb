import type { Look } from "../art/heroes/Look";
import { campPictures } from "../art/icons/subjects";
import { watched } from "../watched";
import { type Family, pictureOf, readFamilies, sheets } from "./families";
import { readSkins } from "./skins";

/** How people want a hero to look. */
interface WrittenLook {
  /** Whatever nobody tells is the same in all his clothes. */
  seed: string;
  /** The number of his camp's pictures. */
  campId: number;
  look: Partial<Look>;
}

/** By the numbers of the heroes' pictures; what is wrong with the sheets is told by the step that makes the tables. */
const looks = watched([sheets], (): ReadonlyMap<string, WrittenLook> => {
  const written = (hero: Family, look: Partial<Look>): WrittenLook => ({
    seed: `hero ${pictureOf(hero)}`,
    campId: campPictures[hero.camp],
    look,
  });
  const families = readFamilies([]);
  return new Map([
    ...families.map(hero => [String(pictureOf(hero)), written(hero, hero.look)] as const),
    ...readSkins(families, []).map(({ picture, hero, look }) => [String(picture), written(hero, look)] as const),
  ]);
});

/** The written look of a hero, from the name of any of his pictures: "20101", "figure_20101". */
export const writtenLook = (picture: string): WrittenLook | undefined => looks().get(picture.replace(/^\D+/, ""));
