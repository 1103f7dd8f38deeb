/*
 * Shows the making of pills: the current one with its progress, the rates, three facts about time
 * and experience, and the main button. btnGet and btnMake lie in the same place, and btnGet starts
 * hidden, so exactly one of them should be visible; its red dot is a child and disappears with it.
 */
import { companions } from "#builder/art/names";
import { Btn, Dialog, Frame, Html, IconRoom, Mark, OnDark, Progress, RedDot, Strong, Text } from "#kit";

/**
 * The caption comes from name, while label is the field of the value. The value ends at 250 + 260
 * = 510, the width left between the paddings of 30. Three facts and two gaps fill the height: 3 *
 * 34 + 2 * 8 = 118 = 150 - 2 * 16.
 */
const Fact = ({ name, label, text }: Record<"name" | "label" | "text", string>) => (
  <box width={510} height={34}>
    <Text text={name} />
    <Strong var={label} x={250} width={260} align="right" text={text} />
  </box>
);

/** The resonance crystal makes pills of hero experience. */
export default (
  <Dialog title="炼制精炼丹" height={830}>
    <picture skin={companions.grotto.skin} width={570} height={310} mouse>
      <Mark kind="help" var="btnIntro" x={14} y={14} />
      <OnDark x={120} y={18} width={330} align="center" var="labLev" text="5级" />
      <IconRoom name="imgStuffCtn" var="imgStuffCtn" x={232} y={88} />
      <Btn var="btnGetStuff" label="取丹" size="small" color="green" x={400} y={116} />
      <Progress var="progUnitT" color="blue" x={95} y={222} width={380} value={0.4} />
      <OnDark var="labUnitT" y={256} width={570} align="center" text="04:32" />
    </picture>
    <Html var="labMakeT" width={560} height={32} align="center" sample={{ html: "精炼丹*1=560秒" }} />
    <Html var="labTransRate" width={560} height={32} align="center" sample={{ html: "英雄经验*1000=精炼丹*1" }} />
    <Frame kind="tray" width={570} height={150}>
      <column width={570} height={150} padding={[16, 30]} gap={8}>
        <Fact name="剩余时间" label="labRestT" text="01:20:30" />
        <Fact name="尚未提炼的经验" label="labRestExp" text="12000" />
        <Fact name="拥有的英雄经验" label="labExp" text="58万" />
      </column>
    </Frame>
    <box width={250} height={80}>
      <Btn var="btnGet" label="取 回" size="wide" x={-10} visible={false}>
        <RedDot var="imgTipGetStuff" x={238} y={-6} />
      </Btn>
      <Btn var="btnMake" label="开始炼制" size="wide" x={-10} />
    </box>
  </Dialog>
);
