/*
 * Builds the main relic screen as one column 1100 high: the relic on show with its buttons, then
 * the skill panel from 466 to 598, then the body from 606 to 1070. The body keeps several states
 * in the same place and shows them by visibility: the task box starts visible, the attribute box
 * hidden, and inside the latter a plain list and the tabbed box take turns. The three boxes under
 * the tabs are empty here and measure 710 by 384, the size of the level, skill and refining
 * scenes. The skill description is drawn last, so it covers the body when shown.
 */
import { frames, vault } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Choice, Html, Mark, OnDark, PlayerBar, Progress, RedDot, Strong } from "#kit";
import { attrCell, Engraved, landmark, Plate, plainAttr, Relic, taskCell } from "./_relics";

/**
 * Shared by the skill panel, the body and the skill description so that their edges line up: 20 on
 * the left, 710 of panel and 20 on the right make 750. The boxes inside the body repeat the 710 by
 * hand and must follow if it changes.
 */
const tablet = { x: 20, width: 710 } as const;

/**
 * One of the small numbered buttons above the relic. Five of them at 68 with four gaps of 15 fill
 * the list's 400 exactly, so a wider token needs a wider list or smaller gaps. Order matters
 * inside: the selection picture comes after the ground and before the button, so it covers the
 * first and leaves the number readable. It starts hidden.
 */
const token = (
  <box width={68} height={68}>
    <picture {...vault.token} />
    <picture {...vault.tokenOn} name="selectBox" visible={false} />
    <button
      name="btn"
      width={68}
      height={68}
      stateNum={1}
      label="1"
      labelFont={fonts.title}
      labelSize={32}
      labelColors={colors.white}
      labelStroke={4}
      labelStrokeColor="#2a2113"
    />
    <RedDot name="imgTip" x={46} y={-4} />
  </box>
);

/**
 * A tab with its own red dot. The name of the dot is taken out and becomes the variable of the
 * RedDot; label and x go on to the Choice. The x given by the caller must match the tabs' spacing:
 * 190 of width and 15 of space put the pages at 0, 205 and 410, and the last one ends at 600, the
 * full width.
 */
const Page = ({ dot, ...props }: { label: string; x: number; dot: string }) => (
  <Choice width={190} y={0} {...props}>
    <RedDot var={dot} x={168} y={-6} />
  </Choice>
);

/** The relic above its circle of light, and what stands around it. */
const Shown = () => (
  <>
    <box var="boxEff1" x={225} y={90} width={300} height={300} mouseEnabled={false} />
    <box var="boxEff2" x={275} y={360} width={200} height={60} mouseEnabled={false} />
    <box var="imgIcon" x={275} y={150} width={200} height={200} mouseEnabled={false} />
    <box var="boxEff" x={275} y={150} width={200} height={200} mouseEnabled={false} />
    <list var="listRelic" x={175} y={8} width={400} height={68} repeatX={5} spaceX={15} scroll="" cell={token} />
    <Mark kind="help" var="btnTip" x={24} y={18} />
    <picture var="imgName" x={30} y={92} sample={{ skin: "ui/shenqi/img_sq1.png" }} />
    <Plate var="imgEquip" x={24} y={320} width={96} height={42} visible={false}>
      <OnDark text="已上阵" width={96} height={36} align="center" valign="middle" fontSize={20} color={colors.gold} />
    </Plate>
    <Mark kind="left" var="btnPrev" x={150} y={220} />
    <Mark kind="right" var="btnNext" x={548} y={220} />
    <Btn var="btnList" label="一 览" size="small" color="blue" x={610} y={10} />
    <Btn var="btnEmblem" label="圣 印" size="small" color="green" x={610} y={92} />
    <RedDot var="imgTipEmblem" x={716} y={84} />
    <Btn var="btnFashion" label="皮 肤" size="small" color="green" x={610} y={152} />
    <Btn var="btnRedo" label="重 铸" size="small" color="red" x={610} y={212} visible={false} />
    <Relic var="boxSubRelic" x={632} y={284} width={80} height={104} mouse>
      <picture var="imgSubRelic" x={5} y={0} width={70} height={70} sample={{ skin: "ui/baseUI/img_fsq2.png" }} />
      <icon name="icon" x={14} y={9} width={52} height={52} />
      <OnDark text="副神器" y={74} width={80} align="center" fontSize={sizes.small} />
      <RedDot var="imgTipSub" x={58} y={-6} />
    </Relic>
    <Plate x={255} y={396} width={240} height={56}>
      <box width={240} height={50}>
        <Engraved text="等级" x={18} y={8} width={60} fontSize={26} />
        <Engraved var="labName" x={80} y={4} width={60} fontSize={34} color={colors.white} sample={{ text: "12" }} />
        <OnDark var="labLev" x={140} y={14} width={90} fontSize={20} align="center" sample={{ text: "技能3级" }} />
      </box>
    </Plate>
  </>
);

/**
 * The box around the arrow takes the mouse as well and is far larger than the arrow, 70 by 110
 * against 34 by 26, so a touch beside the arrow still lands on it. The skill text ends at 626,
 * just before that box begins at 630. The panel's lower edge is at 598 and the description plate
 * starts at 600, so it appears to open from here; changing this height means moving the plate too.
 */
const Skill = () => (
  <picture {...frames.panel} {...tablet} y={466} height={132} mouse>
    <icon var="imgSkill" x={20} y={20} width={90} height={90} sample={{ resID: "skill_mirror_5_109811.png" }} />
    <Strong var="labSkill" x={126} y={18} fontSize={26} sample={{ text: "镜照千山.1级" }} />
    <Html
      var="htmlSkill"
      x={126}
      y={54}
      width={500}
      height={64}
      sample={{ html: "对所有敌人造成70(70+0)%攻击的伤害。" }}
    />
    <box var="boxBtnSkill" x={630} y={10} width={70} height={110} mouse>
      <Mark kind="drop" var="btnSkill" x={18} y={44} width={34} height={26} />
    </box>
  </picture>
);

/** Below the skill: the tasks of a locked relic, or how an unlocked one grows. */
const Body = () => (
  <picture {...frames.panel} {...tablet} y={606} height={464} mouse>
    <box var="boxTask" width={710} height={464} mouseThrough>
      <Strong text="解锁任务" x={36} y={28} />
      <list
        var="listTask"
        x={30}
        y={72}
        width={650}
        height={372}
        repeatX={1}
        spaceY={10}
        scroll=""
        cell={taskCell("RelicTaskBox")}
      />
    </box>
    <Progress var="barVal" color="orange" x={150} y={28} width={400} />
    <Strong var="labVal" x={570} y={28} width={110} sample={{ text: " 2/4" }} />
    <box var="boxAttr" width={710} height={464} mouseThrough visible={false}>
      <box var="boxUnOper" width={710} height={464} visible={false}>
        <list
          var="listAttr"
          x={60}
          y={90}
          width={600}
          height={120}
          repeatX={2}
          spaceX={20}
          spaceY={10}
          scroll=""
          cell={attrCell(plainAttr, 280)}
        />
      </box>
      <box var="boxOper" width={710} height={464} mouseThrough>
        <tabs var="tabRelicOper" x={55} y={18} width={600} height={52} space={15} selectedIndex={0}>
          <Page label="升 级" dot="imgTipLev" x={0} />
          <Page label="技 能" dot="imgTipSkill" x={205} />
          <Page label="精 炼" dot="imgTipRefine" x={410} />
        </tabs>
        <box var="boxLev" x={0} y={80} width={710} height={384} mouseThrough />
        <box var="boxSkill" x={0} y={80} width={710} height={384} mouseThrough />
        <box var="boxRefine" x={0} y={80} width={710} height={384} mouseThrough />
      </box>
    </box>
  </picture>
);

/** A vault below the mountain: one relic floats in the light, the others wait. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" width={750} height={1334} mouse />
    <picture {...vault.hall} x={0} y={-291} pin={{ bottom: 0 }} />
    <box width={750} height={1100} x={0} y={120} pin={{ bottom: 114 }} mouseThrough>
      <Shown />
      <Skill />
      <Body />
      <Plate var="imgSkillDesc" {...tablet} y={600} height={150} visible={false} mouse>
        <list
          var="listSkillDesc"
          x={30}
          y={20}
          width={650}
          height={110}
          repeatX={1}
          spaceY={4}
          scroll=""
          cell={landmark(650)}
        />
      </Plate>
    </box>
    <PlayerBar />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
    <Btn var="btnChlg" label="布 阵" x={540} y={1242} pin={{ bottom: 24 }} />
  </scene>
);
