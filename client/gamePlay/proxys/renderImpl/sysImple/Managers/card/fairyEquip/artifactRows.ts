import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Artifact, ArtifactLevel } from "#client/gamePlay/rules/artifacts";
import { found } from "../../found";
import type { ItemInfo } from "../../item/ItemInfo";
import type { Card } from "../cardBase/Card";
import { findAscensionBuff } from "../cardBase/standardKit";

/** All levels of an artifact, from 0 on. */
export const levelsOf = (id: number): ArtifactLevel[] =>
  (QueryTools.getTplList("mydb_xianqiqianghua_tbl") ?? []).filter(row => row.id === id);

export const findArtifact = (id: number): Artifact | undefined =>
  QueryTools.getTplList("mydb_xianqi_tbl")?.find(row => row.id === id);

/** An artifact's row at its level, or so many levels further. */
export const levelRow = ({ dwBaseId, param1 = 0 }: ItemInfo, further = 0): ArtifactLevel | undefined =>
  QueryTools.getTplList("mydb_xianqiqianghua_tbl")?.find(({ id, lev }) => id === dwBaseId && lev === param1 + further);

/** The hero on the hero screen. */
export const heroInView = (): Card | undefined => found("CardPanel")?.getMe().card;

/** Whether an artifact's effects awake on a hero of a template. */
export const isActiveOn = (template: number | undefined, row: ArtifactLevel | undefined): boolean =>
  template !== undefined && row !== undefined && findAscensionBuff(template) === row.con;
