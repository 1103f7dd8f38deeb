import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { registerClass } from "#client/vudra/tools/classes";
import { Container } from "#engine/Container";
import { standIn, startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import "./BorderSetManager";
import "./FeatureManager";
import { FeatureTool } from "./FeatureTool";
import "./HeadSetManager";

/**
 * `dispose` destroys the effect, so the tests can tell by `destroyed` which ones are still
 * playing.
 */
class Effect extends Container {
  resID = "";
  changeMotion = vi.fn();
  dispose = vi.fn(() => this.destroy());
}

startScreens();
registerClass("gamePlay.proxys.avatarImpl.animation.SkEffect", Effect);
// Frames 5 and 6 have different pictures but the same effects, which the test of kept effects
// needs. An effect of 0 stands for none.
giveTables(
  table("mydb_changeappearance_tbl", "索引 头像ID 场景模型ID 面板模型ID 附加特效", "70 h70 1 2 0", "71 h71 3 4 e9"),
  table(
    "mydb_touxiangkuang_tbl",
    "头像框ID 头像框图片 头像框特效",
    "0 plain.png 0",
    "5 gold.png 501_502",
    "6 silver.png 501_502",
  ),
);
standIn({
  borderSetManager: { getExpreT: () => 900 },
  roleInfoManager: { borderID: 5, openMe: () => true },
  titleManager: { usedTitle: 8 },
});
world.data.srvSysSec = 1000;

test("a frame keeps its effects while they are the same, and is the plain one once it has expired", () => {
  const image = new IconApe();
  const effects = (): Container[] => image.children.filter(child => !child.destroyed);
  FeatureTool.setCosPortBorder(image, 5);
  const first = effects();
  expect([image.resID, first.map(effect => (effect as Effect).resID)]).toEqual(["gold.png", ["501", "502"]]);
  // The end at 2000 is still ahead, so frame 6 is shown. Its effect text equals that of frame 5,
  // so the same two effects play on.
  FeatureTool.setPortBorderByDis(image, { headframeid: 6, headframeendtime: 2000 });
  expect([image.resID, effects()]).toEqual(["silver.png", first]);
  // 999 lies before 1000: frame 0 takes over and both effects are disposed of.
  FeatureTool.setCosPortBorder(image, 6, 999);
  expect([image.resID, effects()]).toEqual(["plain.png", []]);
  // There is no row 77, so the picture stays as it was.
  FeatureTool.setCosPortBorder(image, 77);
  expect(image.resID).toBe("plain.png");
  // the player's own has expired too
  FeatureTool.setCosPortBorder(image, 5);
  // With `mine` the frame and expiry passed here are ignored: frame 5 and its end at 900 come from
  // the managers. The gold picture set just before shows that this call changes it.
  FeatureTool.setCosPortBorder(image, 0, 0, true);
  expect(image.resID).toBe("plain.png");
});

test("portraits and models; the player's figures follow his looks", () => {
  // 0 falls back to row 70; 5 has no row.
  expect([0, 71, 5].map(id => FeatureTool.getIcon(id))).toEqual(["h70.png", "h71.png", undefined]);
  expect([0, 71, 5].map(id => FeatureTool.getCosModelID(id))).toEqual([1, 3, ""]);
  expect(FeatureTool.getCosModelID(71, true)).toBe(4);
  const made: PlayerUIRole[] = [];
  const getPlayerUIRole = () => {
    const role = Object.assign(new Container(), { changeTitle: vi.fn(), addStarEff: vi.fn(), changeModel: vi.fn() });
    made.push(role as never);
    return role;
  };
  world.avatar = { avatarProxy: { getPlayerUIRole } } as never;
  world.data.mainRole.feature.model = 71;
  // Three figures: one followed, one followed but destroyed, one not followed. After the change to
  // 70 just the first gets a new model, 2, which is the panel model of that row.
  FeatureTool.getMyUIModel();
  FeatureTool.getMyUIModel()?.destroy();
  FeatureTool.getMyUIModel(false);
  world.data.mainRole.feature.model = 70;
  FeatureTool.updateMyUIModel();
  expect(made.map(({ changeModel }) => vi.mocked(changeModel).mock.calls)).toEqual([[[{ type: 0, model: 2 }]], [], []]);
  // In a panel the figure shrinks to 0.9 and title 9 is left out; the star effect is told that it
  // isn't in a scene.
  const small = FeatureTool.getCosUIModel(71, true, 9)!;
  expect([small.scaleX, vi.mocked(small.changeTitle).mock.calls, vi.mocked(small.addStarEff).mock.calls]).toEqual([
    0.9,
    [],
    [["e9", false]],
  ]);
});
