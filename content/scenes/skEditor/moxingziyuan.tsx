/*
 * Lays out a tool for trying out skeletons, motions and effects. At the top, two sides of six
 * figures face each other on a stage, and three input lines below add models, start motions and
 * play effects in the formats their prompts spell out. Further down, a single model is loaded by
 * its resource number, with its motions listed beside it and a slider for its progress. The form
 * for a skill's fields is a separate frame that starts hidden and, once shown, covers most of the
 * dialog; it has its own button for going back.
 */
import { bars, frames, marks } from "#builder/art/names";
import { Btn, Dialog, Field, Frame, Sign, Strong, Text } from "#kit";

const editor = "gamePlay.proxys.renderImpl.sysImple.Managers.skEditor";
/**
 * The common width of the stage and of the rows beneath it. The lower part uses it up exactly: 310
 * for the model's tray, a gap of 16 and 314 for the column at its right.
 */
const room = 640;
/**
 * Both sides are mirrored around this point: the front three stand 120 away from it and the back
 * three 230. One more anchor stands on the point itself.
 */
const middle = { x: room / 2, y: 270 };
/**
 * Heights for the three figures of a line, picked by index % 3, so indexes 1 and 4 share a height.
 * Index 4 of the left side stands at x = 320 - 230 = 90, y = 290.
 */
const rows = [160, 290, 420];

/** Where figures stand: three in front, three behind them. */
const side = (names: readonly string[], way: 1 | -1) =>
  names.map((name, index) => (
    <box
      var={name}
      x={middle.x + way * (index < 3 ? 120 : 230)}
      y={rows[index % 3]}
      width={1}
      height={1}
      scale={0.6}
      mouseThrough
    />
  ));

/**
 * The frame is 44 high in a cell of 46, which leaves a thin line between rows. The selection
 * picture starts hidden and comes before the texts, so it covers the frame but not the motion's
 * name or time.
 */
const motion = (
  <control is={`${editor}.SkMotionCell`} width={300} height={46}>
    <Frame kind="row" width={300} height={44} />
    <picture name="selectBox" {...frames.rowSelected} width={300} height={44} visible={false} />
    <Strong name="labName" x={16} y={8} width={180} sample={{ text: "attack" }} />
    <Text name="labTime" x={200} y={8} width={84} align="right" sample={{ text: "667" }} />
  </control>
);

/**
 * One field of a skill, with its name at the left and an editable value at the right. The value
 * ends at 304 + 290 = 594, inside the cell's 600, and the list around it is 608 wide.
 */
const arg = (
  <control is={`${editor}.SkillArgCell`} width={600} height={64}>
    <Text name="labArgName" x={6} y={16} width={290} sample={{ text: "只播放一次释放动作和特效" }} />
    <Field align="center" name="iArgValue" x={304} y={4} width={290} sample={{ text: "61111_0_80_1" }} />
  </control>
);

/**
 * The order sets the position: the first three stand in front, the last three behind. These
 * strings become the variable names of the boxes, so code that looks a figure up must use them
 * exactly as spelled here.
 */
const own = ["boxModel0_0", "boxModel0_1", "boxModel0_2", "boxMode0_3", "boxMode0_4", "boxMode0_5"];
/**
 * Takes just the count and the indexes from the other side, not its names, which gives boxModel1_0
 * to boxModel1_5. Both sides therefore keep the same number of figures.
 */
const foes = own.map((_, index) => `boxModel1_${index}`);

/** Skeletons and effects to look at, and the fields of skills that say how they look. */
export default (
  <Dialog title="技能编辑" width={720} height={1290} gap={12}>
    <Frame kind="tray" width={room} height={440}>
      {side(own, -1)}
      {side(foes, 1)}
      <box var="boxCenter" {...middle} width={1} height={1} scale={0.6} mouseThrough />
    </Frame>
    <row width={room} gap={10}>
      <Field align="center" var="inputModel" grow={1} prompt="阵营_位置_模型，如 0_0_10001" />
      <Btn var="btnAddModel" label="添加" size="small" color="green" />
    </row>
    <row width={room} gap={10}>
      <Field align="center" var="inputMotion" grow={1} prompt="阵营_位置_动作_位移，如 0_0_attack_1" />
      <Btn var="btnDoAct" label="动作" size="small" color="green" />
    </row>
    <row width={room} gap={10}>
      <Field align="center" var="inputEff" grow={1} prompt="特效_x_y，多个用|分隔" />
      <Btn var="btnPlayEff" label="特效" size="small" color="green" />
      <Btn var="btnActNEff" label="一起" size="small" />
    </row>
    <row width={room} gap={16} align="start">
      <Frame kind="tray" width={310} height={340}>
        <box var="boxModel" x={155} y={300} width={1} height={1} mouseThrough />
      </Frame>
      <column width={314} gap={10}>
        <row width={314} gap={8}>
          <Field align="center" var="inputResID" grow={1} prompt="资源编号" />
          <Btn var="btnConfirm" label="载入" size="small" color="green" />
        </row>
        <list var="listMotions" width={314} height={184} scroll="vertical" cell={motion} sample={{ array: [{}, {}] }} />
        <row width={314} gap={8}>
          <Field align="center" var="iXOff" width={153} prompt="横向偏移" />
          <Field align="center" var="iYOff" width={153} prompt="纵向偏移" />
        </row>
      </column>
    </row>
    <row width={room} height={44} gap={14}>
      <check var="cManualProg" {...marks.check} width={42} height={42} />
      <Text text="手动" />
      <slider var="hsProg" {...bars.slider} width={330} />
      <Text var="labProg" grow={1} align="right" sample={{ text: "333 / 667" }} />
    </row>
    <Btn var="btnEditSkill" label="编辑技能" color="blue" self="center" />

    <Frame
      var="boxSkillEditor"
      x={20}
      y={96}
      width={680}
      height={1168}
      padding={[30, 36, 26]}
      gap={14}
      visible={false}
      mouse
    >
      <row width={608} gap={10}>
        <Field align="center" var="iSkillID" grow={1} prompt="技能编号" />
        <Btn var="btnLoadSkillTpl" label="载入" size="small" color="green" />
      </row>
      <row width={608} height={34} gap={16}>
        <Text var="labSkillID" width={140} sample={{ text: "900012" }} />
        <Strong var="labSkillName" grow={1} sample={{ text: "闷棍" }} />
      </row>
      <list
        var="listSkillArgs"
        width={608}
        height={880}
        scroll="vertical"
        cell={arg}
        sample={{ array: [{}, {}, {}] }}
      />
      <Sign kind="more" var="imgTipBag" self="center" />
      <row width={608} justify="between">
        <Btn var="btnBack2Eff" label="返回" color="blue" />
        <Btn var="btnRestSkill" label="恢复" color="green" />
        <Btn var="btnModSkill" label="应用" />
      </row>
    </Frame>
  </Dialog>
);
