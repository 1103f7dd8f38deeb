import { join } from "node:path";
import type { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import type { ACGRender } from "#client/game/acg/render/ACGRender";
import type { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container, Point } from "#engine/Container";
import type { HtmlText } from "#engine/text/HtmlText";
import { root } from "#server/settings";
import type { MatchRounds } from "#sys/Managers/combat/RoundBox";
import type { SysRef } from "#sys/SysRef";
import { type Browser, openPhone, type Page } from "./browser";

/** The middle of a control on the page, how wide it is there, and its text. */
interface Spot {
  x: number;
  y: number;
  width: number;
  text: string;
  /** Why nobody should tap on its middle: what lies over it, or an earlier tap that isn't over. */
  cover: string;
}

/** What cells show: an item, a hero, the tab of an activity, or a way that leads out of a hub. */
interface Shown {
  dwBaseId?: number;
  CardID?: number;
  tpl?: { name?: string };
  funName?: string;
}

/**
 * The name of a control, the kind of the item or hero that a cell shows, or the name of a tab's activity or of a way out of a
 * hub. Parts of cells, such as "icon", are everywhere: the first one is rarely the one that is meant.
 */
type Name = string | number;

/** A control, also by its place in something that shows a text: `{ in: "晚霞", name: "btnAdd" }` is his row's button. */
type Wanted = Name | { in: string; name: Name };

/** Gives an account a role, so that it needn't make one. */
type Settle = (account: string) => Promise<void>;

/** What opens has stopped growing by then, in milliseconds. */
const PULSE = 1500;

/** A busy machine may need so long for what a player waits for, in milliseconds. */
const PATIENCE = 40_000;

/** The game in a phone's page, played by the names of its controls. */
export class GamePage {
  /** Whether guides lead the player, as they do everybody; tests know their way. */
  guided = false;
  /** Whether news of contests open by themselves. */
  informed = false;
  /** Whether a new level shows what it brings. */
  raised = false;
  /** How often it looks for what it waits for, in milliseconds. */
  pace = 50;
  /** What keeps its place for so long stays there, in milliseconds. Whoever measures time looks only twice. */
  rest = 150;

  private constructor(
    readonly page: Page,
    /** What has gone wrong on the page. */
    readonly errors: string[],
    readonly close: () => Promise<void>,
    private readonly _settle: Settle,
  ) {}

  /**
   * @param address of the page. In debug mode it gives the game's classes, and new players see the server screen too.
   * @param prepare run on the page before the game does
   * @param settle is asked by `begin`
   */
  static async open(
    browser: Browser,
    address: string,
    prepare: readonly (() => void)[] = [],
    settle: Settle = async () => {},
  ): Promise<GamePage> {
    const { page, errors, close } = await openPhone(browser);
    for (const run of prepare) await page.addInitScript(run);
    // debug mode tells of each file that doesn't come in an alert, and an open alert keeps a page from loading anew
    await page.addInitScript(() => {
      globalThis.alert = text => console.warn(text);
    });
    await page.goto(address);
    return new GamePage(page, errors, close, settle);
  }

  /** Where a control, or a cell with an item, is on the page, and its text; nothing while it can't be seen. */
  private async find(wanted: Wanted): Promise<Spot | undefined> {
    const look = this.page.evaluate(async wanted => {
      // on a slow machine nothing has moved before the next frame
      await new Promise(requestAnimationFrame);
      const render = globalThis.classes?.("game.acg.render.ACGRender") as unknown as typeof ACGRender | undefined;
      const stage = render?.displayMaster?.getGameStage().getStage();
      if (!stage) return undefined;
      const textOf = (node: Container): string =>
        String(["text", "label", "html"].map(name => Reflect.get(node, name)).find(Boolean) ?? "");
      /** The topmost that fits, in what is seen. */
      const search = (root: Container, fits: (node: Container) => boolean): Container | undefined => {
        const open = [root];
        for (let node = open.pop(); node; node = open.pop()) {
          if (!node.visible) continue;
          if (fits(node)) return node;
          open.push(...node.children);
        }
        return undefined;
      };
      const isNamed = (name: string | number) => (node: Container) => {
        const { dwBaseId, CardID, tpl, funName } = (node as { dataSource?: Shown }).dataSource ?? {};
        return [node.name, dwBaseId, CardID, tpl?.name, funName].includes(name);
      };
      let node: Container | undefined;
      if (typeof wanted === "object") {
        // upwards from the text to the first that holds such a control
        let around = search(stage, node => textOf(node).includes(wanted.in))?.parent;
        for (; around && !node; around = around.parent) node = search(around, isNamed(wanted.name));
      } else node = search(stage, isNamed(wanted));
      /** Scrolls to an item, a hero or a way that a list has further down. */
      const scroll = (): void => {
        type Shelf = Container & { array?: readonly (Shown | undefined)[]; scrollTo?(index: number): void };
        const has = (one?: Shown): boolean =>
          [one?.dwBaseId, one?.CardID, one?.funName].some(name => name !== undefined && name === wanted);
        const list = search(stage, ({ array }: Shelf) => Array.isArray(array) && array.some(has)) as Shelf | undefined;
        list?.scrollTo?.(list.array!.findIndex(has));
      };
      // controls have names of latin letters
      const isShown = typeof wanted === "number" || /\p{Script=Han}/u.test(String(wanted));
      if (!node && isShown) scroll();
      const sysRef = globalThis.classes?.("gamePlay.proxys.renderImpl.sysImple.SysRef") as typeof SysRef | undefined;
      const town = sysRef?.actEntranceManager?.view;
      /** Brings back the rows of the town's entrances that short phones fold away. */
      const unfold = (): void => {
        const entrance = town && (Reflect.get(town, String(wanted)) as Container | undefined);
        if (town?.onStage && entrance && (town.boxLT1.hides(entrance) || town.boxRT1.hides(entrance)))
          sysRef!.actEntranceManager.mouse_click({ target: town.btnFold2 } as unknown as ClickEvent);
      };
      if (!node && typeof wanted === "string") unfold();
      if (!node) return undefined;
      const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
      const width = node.localToGlobal({ x: node.width, y: 0 }).x - node.localToGlobal({ x: 0, y: 0 }).x;
      const hit = stage.hitTest(x, y);
      // a busy page moves its town less far than the finger that pulls it, and the way to the chat lies over it
      if ((x < 0 || x > stage.width || hit?.name === "btnChat") && town?.imgSysMap.contains(node))
        sysRef!.actEntranceManager.checkTween2Sys(node);
      // a label on a button is pressed with the button
      const isReached = hit && hit !== stage && (node.contains(hit) || hit.contains(node));
      const pathOf = (part?: Container): string =>
        part && part !== stage ? `${pathOf(part.parent)}/${part.name || part.constructor.name}` : "";
      if (!isReached && isShown) scroll();
      // a player looks first what his last tap brings; where something new has come, the game waits until he has seen it
      const pointer = globalThis.gamePointer!;
      const isTaken = pointer.waits || !pointer.takes(x, y);
      const cover = isReached ? (isTaken ? "an earlier tap" : "") : pathOf(hit) || "nothing";
      return {
        x: (x * innerWidth) / stage.width,
        y: (y * innerHeight) / stage.height,
        width,
        text: textOf(node),
        cover,
      };
    }, wanted);
    // the page may be starting anew
    return look.catch(() => undefined);
  }

  /**
   * Waits until a control is seen and neither moves nor grows; one that goes on pulsing only has to keep its place. With a
   * patience of his own one only looks whether it comes.
   */
  async see(wanted: Wanted, patience?: number): Promise<Spot> {
    let before: Spot | undefined;
    let stands = 0;
    for (const end = Date.now() + (patience ?? PATIENCE); Date.now() < end; ) {
      const spot = await this.find(wanted);
      if (spot?.width && spot.x === before?.x && spot.y === before.y) {
        if (Date.now() - stands > (spot.width === before.width ? this.rest : PULSE)) return spot;
      } else stands = Date.now();
      before = spot;
      if (!spot) await this.page.waitForTimeout(this.pace);
    }
    const picture = patience ? "" : `, see ${await this.takePicture()}`;
    throw new Error(`${JSON.stringify(wanted)} was not seen${picture}`);
  }

  /** Waits until a control isn't seen any more. */
  async miss(wanted: Wanted): Promise<void> {
    for (const end = Date.now() + PATIENCE; await this.find(wanted); await this.page.waitForTimeout(this.pace))
      if (Date.now() > end) throw new Error(`${JSON.stringify(wanted)} stays, see ${await this.takePicture()}`);
  }

  /** Where a control can be touched; throws when something goes on lying over it. */
  private async reach(wanted: Wanted): Promise<Spot> {
    let spot = await this.see(wanted);
    for (const end = Date.now() + PATIENCE; spot.cover && Date.now() < end; spot = await this.see(wanted));
    if (!spot.cover) return spot;
    const picture = await this.takePicture();
    throw new Error(`${JSON.stringify(wanted)} can't be pressed: ${spot.cover} is there, see ${picture}`);
  }

  /** What the player sees now, in a file; a hurried page draws only from time to time. */
  async takePicture(path = join(root, `build/road/${Date.now()}.png`)): Promise<string> {
    await this.page.waitForTimeout(3500);
    await this.page.screenshot({ path, scale: "css" });
    return path;
  }

  async tap(wanted: Wanted): Promise<void> {
    const { x, y } = await this.reach(wanted);
    await this.page.touchscreen.tap(x, y);
  }

  /** Taps one thing after the other. */
  async press(...names: Wanted[]): Promise<void> {
    for (const name of names) await this.tap(name);
  }

  /** Goes into a building of a map: a tap that a slow machine takes for a long press only moves the map. */
  async goInto(building: Wanted, inside: Wanted): Promise<void> {
    await this.tap(building);
    for (const end = Date.now() + PATIENCE; !(await this.see(inside, 4000).catch(() => undefined)); ) {
      if (Date.now() > end)
        throw new Error(`nobody gets into ${JSON.stringify(building)}, see ${await this.takePicture()}`);
      // what opens late may lie over it already
      const spot = await this.find(building);
      if (spot && !spot.cover) await this.page.touchscreen.tap(spot.x, spot.y);
    }
  }

  /** Taps something until it has gone: a hero who appears stays for a moment, whoever taps. */
  async tapAway(wanted: Wanted): Promise<void> {
    for (let spot: Spot | undefined = await this.see(wanted); spot; spot = await this.find(wanted)) {
      await this.page.touchscreen.tap(spot.x, spot.y);
      await this.page.waitForTimeout(200);
    }
  }

  /** Presses something and holds it. */
  async hold(wanted: Wanted, ms = 1000): Promise<void> {
    const { x, y } = await this.reach(wanted);
    await this.page.mouse.move(x, y);
    await this.page.mouse.down();
    await this.page.waitForTimeout(ms);
    await this.page.mouse.up();
  }

  /** Drags something to the middle of something else. */
  async drag(from: Wanted, to: Wanted): Promise<void> {
    const start = await this.reach(from);
    const end = await this.see(to);
    await this.page.mouse.move(start.x, start.y);
    await this.page.mouse.down();
    await this.page.mouse.move(end.x, end.y, { steps: 10 });
    await this.page.mouse.up();
  }

  /** Taps the link in a line of the chat, which is found by its words, until it opens something: new lines push it up. */
  async tapLink(words: string, opens: Wanted): Promise<Spot> {
    for (const end = Date.now() + PATIENCE; Date.now() < end; ) {
      const place = await this.findLink(words);
      if (place) await this.page.touchscreen.tap(place.x, place.y);
      const spot = await this.see(opens, 2500).catch(() => undefined);
      if (spot) return spot;
    }
    throw new Error(`no line of the chat leads on from "${words}"`);
  }

  private findLink(words: string): Promise<Point | undefined> {
    return this.page.evaluate(words => {
      const render = globalThis.classes!("game.acg.render.ACGRender") as unknown as typeof ACGRender;
      const stage = render.displayMaster!.getGameStage().getStage();
      const open: Container[] = [stage];
      for (let node = open.pop(); node; node = open.pop()) {
        if (!node.visible) continue;
        open.push(...node.children);
        const text = node as HtmlText;
        if (typeof text.html !== "string" || !text.html.includes(words)) continue;
        for (let y = 4; y < text.height; y += 8)
          for (let x = 4; x < text.width; x += 8)
            if (text.linkAt(x, y)) {
              const spot = text.localToGlobal({ x, y });
              return { x: (spot.x * innerWidth) / stage.width, y: (spot.y * innerHeight) / stage.height };
            }
      }
      return undefined;
    }, words);
  }

  async type(name: string, text: string): Promise<void> {
    await this.tap(name);
    await this.page.keyboard.press("Control+A");
    await this.page.keyboard.type(text);
    await this.page.keyboard.press("Enter");
  }

  /** From the server screen into the town, as somebody who has been there before; gives the name of his role. */
  async begin(): Promise<string> {
    await this.tap("btnConfirmNotice");
    const account = await this.page.evaluate(() => {
      const login = globalThis.classes!("game.acg.login.business.LoginInfo") as unknown as typeof LoginInfo;
      return login.qid;
    });
    await this._settle(account);
    await this.tap("btnEnterGame");
    return this.enter();
  }

  /** From the server screen through the opening story, as a new player who takes the name that he is offered. */
  async beginAnew(): Promise<string> {
    for (const button of ["btnConfirmNotice", "btnEnterGame"]) await this.tap(button);
    await this.skipStory();
    await this.tap("btnConfirm");
    return this.enter();
  }

  /** Waits until the page knows of a level that the player has got. */
  async reachLevel(level: number): Promise<void> {
    await this.page.waitForFunction(level => {
      const player = globalThis.classes!("game.acg.render.sysTools.utils.MyLogicData") as unknown as typeof MyLogicData;
      return player.getLevel() === level;
    }, level);
  }

  /** Past all parts of the opening story, to where a new player names his role. */
  async skipStory(patience = 60_000): Promise<void> {
    for (
      const end = Date.now() + patience;
      !(await this.find("inputName"));
      await this.page.waitForTimeout(this.pace)
    ) {
      if (Date.now() > end) throw new Error("the story didn't end");
      const skip = await this.find("btnSkip");
      if (skip && !skip.cover) await this.page.touchscreen.tap(skip.x, skip.y);
    }
  }

  /** Ends a battle that a player would watch to its end. */
  async endBattle(): Promise<void> {
    await this.see("btnSpeed");
    await this.page.evaluate(() => {
      const { combatChlgManager } = globalThis.classes!(
        "gamePlay.proxys.renderImpl.sysImple.SysRef",
      ) as unknown as typeof SysRef;
      combatChlgManager.curField?.checkFinishChlg();
    });
  }

  /** Skips the fights of a match, one after the other. */
  async skipFights(count: number): Promise<void> {
    for (let fight = 0; fight < count; fight++) {
      await this.page.waitForFunction(fight => {
        const { combatInfoManager } = globalThis.classes!(
          "gamePlay.proxys.renderImpl.sysImple.SysRef",
        ) as unknown as typeof SysRef;
        const played = combatInfoManager.view?.boxRound.dataSource as MatchRounds | undefined;
        return played?.round === fight;
      }, fight);
      await this.tap("btnSkip");
    }
  }

  /** From now on until the page loads anew. */
  private stopGuides(): Promise<void> {
    return this.page.evaluate(() => {
      const { guideManager } = globalThis.classes!(
        "gamePlay.proxys.renderImpl.sysImple.SysRef",
      ) as unknown as typeof SysRef;
      guideManager.pushGuide = () => {};
      guideManager.terminateCurGuide();
    });
  }

  /** No offer opens by itself, until the page loads anew; one that was quicker closes. */
  private stopOffers(): Promise<void> {
    const wanted = { informed: this.informed, raised: this.raised || this.guided };
    return this.page.evaluate(({ informed, raised }) => {
      const { luxFChargeMan, hitRwdManager, addLoginManager, openActivityManager, funEntranceManager, levChange } =
        globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
      if (!informed) funEntranceManager.tellNews = () => false;
      if (!raised) levChange.checkOpen = () => false;
      hitRwdManager.autoCheck = () => false;
      for (const offer of [luxFChargeMan, addLoginManager, openActivityManager]) offer.checkOpen = () => false;
      for (const offer of [luxFChargeMan, hitRwdManager, addLoginManager, openActivityManager])
        if (offer.isOpen || offer.isOpening) offer.closeMe();
    }, wanted);
  }

  /** Lets the page's time fly so quickly from now on; gives how quickly it did. */
  private setSpeed(speed: number): Promise<number | undefined> {
    const set = this.page.evaluate(speed => {
      const before = globalThis.pageSpeed;
      globalThis.pageSpeed = speed;
      return before;
    }, speed);
    // the page may be starting anew
    return set.catch(() => undefined);
  }

  /** Waits until the player is in the game, and the town takes his taps; gives the name of his role. */
  async enter(): Promise<string> {
    // a busy server answers late, and the game would lose patience with it if its time went on flying
    const speed = await this.setSpeed(1);
    await this.page.waitForFunction(() => {
      const render = globalThis.classes?.("game.acg.render.ACGRender") as unknown as typeof ACGRender | undefined;
      const player = globalThis.classes?.(
        "game.acg.render.sysTools.utils.MyLogicData",
      ) as unknown as typeof MyLogicData;
      return render?.loginOK && render.myMain.mouseEnabled && player.getLevel();
    });
    if (speed) await this.setSpeed(speed);
    await this.stopOffers();
    if (!this.guided) await this.stopGuides();
    return this.page.evaluate(() => {
      const login = globalThis.classes?.("game.acg.login.business.LoginInfo");
      return String(login && Reflect.get(login, "loginRole"));
    });
  }
}
