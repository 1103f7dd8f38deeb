import { LogicLeader } from "#client/game/acg/logic/LogicLeader";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { Data } from "#client/gamePlay/proxys/logicImpl/Data";
import { LogicProxy } from "#client/gamePlay/proxys/logicImpl/LogicProxy";
import { QuickListener } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/Others/QuickListener";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { create } from "#engine/create";
import { tell } from "./screens";

const others = { logicCommandHandler: (name: string, body?: unknown) => tell(name, body, true) };
const context = { logger: Logger.getMe(), getLeaderByTotem: () => others } as never;

/** Keeps the data of another player from now on. */
export function changePlayer(): void {
  Reflect.set(LogicLeader, "_logicProxy", new LogicProxy(ACGRender.logicLeader as LogicLeader, context));
  world.data = new Data();
}

/**
 * Keeps the player's data as the server says it: what `answer` of ./screens brings is in `world.data` before any manager
 * hears of it, as in the game. Called once in a test file, after `startScreens`.
 */
export function startPlayer(): void {
  registerClass("gamePlay.proxys.logicImpl.LogicProxy", LogicProxy);
  const leader = create(LogicLeader, context);
  leader.execute(new TotemNotice("gamePlayLoaded"));
  ACGRender.logicLeader = leader;
  for (const name of leader.getLeaderNoticeList())
    QuickListener.getMe().registerNotice(name, false, leader, body => leader.execute(new TotemNotice(name, body)));
}
