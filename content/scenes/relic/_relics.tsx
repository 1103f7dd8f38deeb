import { cells, vault } from "#builder/art/names";
import { colors, fonts, sizes, strokes } from "#builder/art/palette";
import type { Common, Elements } from "#builder/scenes/elements";
import { Btn, Dialog, Frame, Html, IconRoom, OnDark, RedDot, Small, Strong, Text } from "#kit";
import type { Children } from "#scene/jsx-runtime";

// Relics as their screens show them: in a vault of bronze and old jade.

export const relics = "gamePlay.proxys.renderImpl.sysImple.Managers.relic";
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
export const jade = "#8fe0b8";
/** The outline of letters on bronze. */
export const night = "#0b1614";

/** A plate of dark bronze. Children stand where they are put. */
export const Plate = ({ children, ...props }: Common & { children?: Children }) => (
  <picture skin={vault.plate.skin} sizeGrid={vault.plate.sizeGrid} {...props}>
    {children}
  </picture>
);

/** Golden letters on bronze. */
export const Engraved = (props: Elements["label"]) => (
  <label
    align="center"
    font={fonts.title}
    fontSize={sizes.heading}
    color={colors.gold}
    stroke={strokes.title}
    strokeColor={night}
    {...props}
  />
);

/** A relic with its icon or its effect. */
export const Relic = ({ children, is = "RelicGrid", ...props }: Common & { is?: string; children?: Children }) => (
  <control is={`${relics}.${is}`} {...props}>
    {children}
  </control>
);

/** A task that unlocks a relic or a skin. */
export const taskCell = (is: string) => (
  <control is={`${relics}.${is}`} width={650} height={84}>
    <Frame kind="row" width={650} height={84} />
    <IconRoom x={14} y={8} scale={0.64} />
    <Text name="name" x={100} y={28} width={400} sample={{ text: "累计进行12次英雄远征 5/12" }} />
    <Btn name="done" label="领取" size="small" x={510} y={17}>
      <RedDot name="tip" x={102} y={-8} />
    </Btn>
    <Btn name="action" label="前往" size="small" color="blue" x={510} y={17} visible={false} />
    <Strong name="acted" text="已完成" x={532} y={28} color={colors.good} visible={false} />
  </control>
);

/** An attribute on parchment or on dark ground. */
export const attrCell = (is: string, width: number, onDark = false) => {
  const Words = onDark ? OnDark : Text;
  const Value = onDark ? OnDark : Strong;
  return (
    <control is={is} width={width} height={32}>
      <Words name="labName" x={0} y={2} sample={{ text: "攻击:" }} />
      <Value name="labAttr" x={70} y={2} sample={{ text: "920" }} />
    </control>
  );
};
export const plainAttr = `${screens}.Others.AttrCell`;

/** What a level of the skill brings. */
export const landmark = (width: number, at = 170) => (
  <box width={width} height={31}>
    <picture name="dot" x={2} y={7} width={18} height={18} sample={{ skin: "ui/baseUI/img_biaoji1.png" }} />
    <OnDark name="desc" x={26} y={2} fontSize={sizes.small} strokeColor={night} sample={{ text: "技能4级" }} />
    <Html name="desc2" x={at} y={3} width={width - at} color={colors.pale} sample={{ html: "技能威力达到83%" }} />
  </box>
);

/** An item that a step takes: its picture and how many there are. */
export const StepCost = ({
  icon,
  label,
  coin,
  ...props
}: Common & { icon?: string; label: string; coin?: boolean }) => (
  <box width={210} height={44} mouse {...props}>
    {coin ? (
      <picture skin="icon/701001.png" width={40} height={40} />
    ) : (
      <icon var={icon} width={40} height={40} sample={{ resID: "702401.png" }} />
    )}
    <Strong var={label} x={48} y={9} fontSize={22} sample={{ text: "120/3" }} />
  </box>
);

/** A relic that can be chosen. */
const OfferRow = ({ is, ...props }: Common & { is: string }) => (
  <control is={`${relics}.${is}`} width={570} height={134} {...props}>
    <Frame kind="row" width={570} height={134} />
    <picture {...cells.item[0]} name="ctn" x={12} y={14} />
    <icon name="icon" x={20} y={22} width={90} height={90} sample={{ resID: "relic_1.png" }} />
    <row name="boxNameLev" x={130} y={8} gap={10}>
      <Strong name="name" width={90} fontSize={24} sample={{ text: "昆仑镜" }} />
      <Text name="lev" sample={{ text: "12级" }} />
    </row>
    <Small name="team" x={300} y={12} color={colors.amber} />
    <box name="pDesc" x={130} y={37} width={288} height={84}>
      <html
        name="desc"
        width={288}
        fontSize={20}
        color={colors.text}
        wordWrap
        sample={{ html: "对所有敌人造成70%攻击的伤害。" }}
      />
    </box>
    <Btn name="act" label="装备" size="small" color="blue" x={432} y={18} />
    <Btn name="drop" label="卸下" size="small" color="red" x={432} y={18} visible={false} />
    <Btn name="tip" label="详情" size="small" color="green" x={432} y={70} />
  </control>
);

/** The choice of a relic, with the present one above the others. */
export const OfferDialog = ({ is, title }: { is: string; title: string }) => (
  <Dialog title={title} height={780}>
    <box x={40} y={0} width={570} height={780} mouseThrough>
      <OfferRow is={is} var="boxEquip" x={0} y={115} />
      <list
        var="listRelic"
        y={255}
        width={570}
        height={460}
        repeatX={1}
        spaceY={6}
        scroll="vertical"
        cell={<OfferRow is={is} />}
      />
    </box>
  </Dialog>
);

/** What the next step costs or waits for, and its button. */
export const NextStep = ({ costs: [items, gold], button, label, full }: NextStepProps) => (
  <>
    <box var="boxCost" x={145} y={164} width={420} height={44} mouseThrough>
      <StepCost var="boxCost1" icon="imgCost1" label={items} />
      <StepCost var="boxCost2" label={gold} coin x={220} />
    </box>
    <Strong
      var="labDesc"
      y={172}
      width={710}
      align="center"
      visible={false}
      sample={{ text: "神器30级后可继续升级" }}
    />
    <Strong var="labFull" text={full} y={172} width={710} align="center" fontSize={26} visible={false} />
    <Btn var={button} goesInSteps label={label} size="wide" x={220} y={230} />
    <RedDot var="imgTip" x={474} y={224} />
  </>
);

interface NextStepProps {
  /** The labels of the items and of the gold. */
  costs: [string, string];
  button: string;
  label: string;
  full: string;
}
