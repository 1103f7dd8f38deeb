import type { EffectManager } from "#client/gamePlay/proxys/avatarImpl/effect/EffectManager";
import type { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { AttrType } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/attr/AttrType";
import type { GridBase } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/grid/GridBase";
import type { IconGrid } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/grid/IconGrid";
import type { QualityType } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/item/QualityType";
import type { CreateRolePanel } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/level/CreateRolePanel";
import type { MessageBox } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/messageBox/MessageBox";
import type { ClipBoard } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/Others/ClipBoard";
import type { ReconnectTip } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/Others/ReconnectTip";
import type { OpeningStory } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/story/OpeningStory";
import type { LoginManager } from "#client/gamePlay/proxys/telmaro/LoginManager";
import { findClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";

/** An animation on a screen. It leaves its parent when a motion without end is over. */
export interface SkeletonEffect extends Container {
  resID: string | number;
  /** How long one run takes, in milliseconds. */
  circleT: number;
  changeMotion(motion: string, loop?: boolean, force?: boolean): void;
  /** How fast it plays; 1 is its own speed. */
  playbackRate(rate: number): void;
  dispose(): void;
}

/** The same made of pictures. */
export interface FrameEffect extends Container {
  dispose(): void;
}

interface GamePlay {
  AttrType: typeof AttrType;
  ClipBoard: typeof ClipBoard;
  CreateRolePanel: typeof CreateRolePanel;
  GridBase: typeof GridBase;
  IconGrid: typeof IconGrid;
  LoginManager: typeof LoginManager;
  MessageBox: typeof MessageBox;
  OpeningStory: typeof OpeningStory;
  QualityType: typeof QualityType;
  QueryTools: typeof QueryTools;
  TestRechargeManager: { getMe(): { recharge(goods: { readonly id: number }, extra: string): void } };
  // nothing plays without them: tests leave them out
  EffectManager?: typeof EffectManager;
  ReconnectTip?: typeof ReconnectTip;
  SkEffect?: new () => SkeletonEffect;
  SkRtEff?: new () => SkeletonEffect;
}

const avatars = "gamePlay.proxys.avatarImpl";
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

const packages: { [Name in keyof Required<GamePlay>]: string } = {
  AttrType: `${screens}.attr`,
  ClipBoard: `${screens}.Others`,
  CreateRolePanel: `${screens}.level`,
  GridBase: `${screens}.grid`,
  IconGrid: `${screens}.grid`,
  LoginManager: "gamePlay.proxys.telmaro",
  MessageBox: `${screens}.messageBox`,
  OpeningStory: `${screens}.story`,
  QualityType: `${screens}.item`,
  QueryTools: "gamePlay.proxys.logicImpl",
  EffectManager: `${avatars}.effect`,
  ReconnectTip: `${screens}.Others`,
  SkEffect: `${avatars}.animation`,
  SkRtEff: `${avatars}.animation`,
  TestRechargeManager: `${screens}.Server`,
};

/**
 * A class of the game itself, for the tools that lie below it: the game is fetched while the player looks at the login, so it
 * is reached by name. Used from "gamePlayLoaded" on.
 */
export function gamePlay<Name extends keyof GamePlay>(name: Name): GamePlay[Name] {
  return findClass(`${packages[name]}.${name}`) as unknown as GamePlay[Name];
}
