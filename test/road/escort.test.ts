/*
 * Follows an escort from the choice of a cart to its reward, with two robberies and two refused
 * ones on the way. The test sets up a guild mate and two rival carts on the server, then works
 * through the client and compares the outcome with the server's records. Chance is switched
 * between steps, so the order of the steps matters: first to get a good cart, then to keep robbers
 * off it.
 */
import { expect, test } from "vitest";
import type { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { inMs, inSeconds } from "#client/game/resource/format/times";
import type { Label } from "#engine/text/Label";
import { dayOf, type Player, seconds, startOf, WealthType } from "#server/feature";
import { cartOf, sendOut } from "#server/features/escort/carts";
import { done, offer } from "#server/features/escort/own";
import { Guild, GuildRank } from "#server/features/guild/Guild";
import { settleIn } from "#server/features/guild/membership";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { setChance } from "#server/world/chance";
import type { SysRef } from "#sys/SysRef";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";
import type { junxuUI } from "#ui/junxuUI";

const ORE = 702431;
const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
// a day on which the way has opened, within its first double hours
world.letPass((startOf(dayOf(seconds()) + 15) + 12.5 * inSeconds.hour - seconds()) * 1000);
/**
 * The page is opened after the clock has moved, so the client starts on the day when the way is
 * open.
 */
const game = await road.visit();
await game.begin();
const [player] = world.online;

/**
 * Gives a player six heroes of one level and reports his scores afterwards, when the line-up is in
 * place. Above level 100 they get an insqua of 6, otherwise 1: the rival at 100 is weak in both,
 * while those at 120, 200 and 300 differ in level alone.
 */
function arm(one: Player, lev: number): Player {
  one.wallet.set(WealthType.LEVEL, 45);
  setLineUp(one, ADVENTURE, [10305, 20505, 30505, 40605, 50305, 60305], { lev, insqua: lev > 100 ? 6 : 1 });
  tellScores(one);
  return one;
}
const settle = (name: string, lev: number): Player =>
  arm(world.player(world.createRole(name, `s1.${name}`, 1)!.id)!, lev);

/** Waits until the player's cart or another one is well on the road, and taps it while it drives. */
async function tapCart(isOwn: boolean): Promise<void> {
  // Runs inside the page, where variables of the test don't exist; the wish for his own cart and
  // his name are therefore handed over as arguments. It returns undefined while no cart fits.
  const find = () =>
    game.page.evaluate(
      ([isOwn, name]) => {
        const { escort } = globalThis.classes!(
          "gamePlay.proxys.renderImpl.sysImple.SysRef",
        ) as unknown as typeof SysRef;
        const { boxJunxuTrack } = escort.uiLoader!.view as junxuUI;
        const cells = boxJunxuTrack.children.flatMap(({ children }) => children);
        // A cart must be past x 60. Comparing the two truth values lets one condition serve both
        // cases: with true the name must be the player's, with false it must be another.
        const cell = cells.find(
          one => one.x > 60 && isOwn === (one.getChildByName<Label>("labPlayerName")!.text === name),
        );
        if (!cell) return undefined;
        // The middle of the cart is turned into stage coordinates and then into pixels, at a scale
        // of the window's width over 750.
        const { x, y } = cell.localToGlobal({ x: cell.width / 2, y: cell.height / 2 });
        const scale = innerWidth / 750;
        return { x: x * scale, y: y * scale };
      },
      [isOwn, player.role.name] as const,
    );
  // The cart goes on driving while the poll runs, so its place is taken once more right before the
  // tap.
  await expect.poll(find, { timeout: 60_000 }).toBeDefined();
  const { x, y } = (await find())!;
  await game.page.touchscreen.tap(x, y);
}

/** Waits until a text floats over the screen. */
const hear = (text: string) =>
  game.page.waitForFunction(text => {
    const tools = globalThis.classes!("game.acg.render.sysTools.utils.SendMsgTools") as unknown as typeof SendMsgTools;
    return tools.msgTexts.some(({ children }) => children.some(child => Reflect.get(child, "text") === text));
  }, text);

/**
 * The ending is the button that closes the result, which differs between the two fights below.
 */
async function rob(name: string, ending: string): Promise<void> {
  await game.tap("btnEscortMenu");
  await game.tap({ in: name, name: "btnChoose" });
  await game.tap("btnCha");
  await game.endBattle();
  await game.tap(ending);
}

test("a cart sets out with a guild mate, others are robbed, and it brings its reward", {
  timeout: 240_000,
}, async () => {
  const mate = world.change(() => {
    arm(player, 200);
    player.wallet.set(WealthType.YB, 1000);
    const mate = settle("朝露", 120);
    Guild.found(player, { name: "长风阁" }).add(mate, GuildRank.MEMBER);
    settleIn(player);
    // two robberies are behind him
    done.of(player).robberies = 2;
    const [weak, strong] = [settle("小贩", 100), settle("镖头", 300)];
    const more = { quality: 5, isDoubled: false, robbed: 0, helper: 0 };
    // Both carts end 20 and 25 minutes from now, so they are still on the road when they are
    // robbed.
    sendOut(world, { owner: weak.id, ends: seconds() + 20 * inSeconds.minute, ...more });
    sendOut(world, { owner: strong.id, ends: seconds() + 25 * inSeconds.minute, ...more });
    return mate;
  });
  await game.tap("boxLimit");
  await game.tap({ in: "军需护送", name: "labName" });

  setChance(() => 0);
  await game.tap("btnRefresh");
  // With chance at 0 the refresh brings quality 2; the paid button then lifts it to 5.
  await expect.poll(() => offer.of(player).quality).toBe(2);
  for (const button of ["btnLuck", "btnConfirm"]) await game.tap(button);
  await expect.poll(() => offer.of(player).quality).toBe(5);
  // nobody lies in wait for his cart
  setChance(() => 0.99);
  await game.tap("btnEscort");
  await game.tap({ in: mate.role.name, name: "btnChoose" });
  await expect.poll(() => cartOf(player)).toMatchObject({ quality: 5, helper: mate.id, isDoubled: true });
  await tapCart(true);
  await hear("不可以掠夺自己");

  await rob("镖头", "btnConfirm");
  await rob("小贩", "btnDone");
  // Two robberies were set beforehand and one was added, so of the two fights just now a single
  // one counted. That uses up the tries, and the next tap on a foreign cart is refused.
  expect(done.of(player)).toEqual({ escorts: 1, robberies: 3 });
  await tapCart(false);
  await hear("已经没有掠夺次数了");

  // The ore is counted before the time passes, so that the difference is the reward alone: 20,
  // twice over because the cart was sent out doubled.
  const before = player.bag.spare(ORE);
  world.letPass(31 * inMs.minute);
  await game.tap({ in: "领取奖励", name: "btnEscort" });
  await expect.poll(() => player.bag.spare(ORE) - before).toBe(2 * 20);
  expect(game.errors).toEqual([]);
});
