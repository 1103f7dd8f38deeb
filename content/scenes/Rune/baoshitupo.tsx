import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Dialog, Frame, Mark, Sign, Small, Strong, Text } from "#kit";

/** A place for something, with what it is below. */
const Place = ({ var: name, caption, text, ...props }: Common & { caption?: string; text: string }) => (
  <box width={130} height={144} {...props}>
    <picture skin="ui/baseUI/kuang_bskong.png" x={12} width={106} height={106} />
    <box var={name} x={12} width={106} height={106} mouse />
    <Text var={caption} text={text} y={114} width={130} align="center" />
  </box>
);

/** A gem or a divine stone becomes a greater one, and uses two others up. */
export default (
  <Dialog title="宝石突破" titleVar="labPanelTitle" height={660} padding={0}>
    <Frame kind="panel" x={40} y={116} width={570} height={350} />
    <Mark kind="help" var="btnIntro" x={552} y={126} />
    <Place var="imgItemAfter" text="突破后" x={260} y={130} />
    <Sign kind="more" x={303} y={308} scaleY={-1} />
    <Place var="imgItem1" caption="labEx1" text="副宝石" x={76} y={310} />
    <Place var="imgItem0" caption="labMain" text="主宝石" x={260} y={310} />
    <Place var="imgItem2" caption="labEx" text="副宝石" x={444} y={310} />
    <Small
      var="labTip"
      text="注：宝石突破会保留属性类别和技能"
      x={40}
      y={482}
      width={570}
      align="center"
      color={colors.faint}
    />
    <row x={40} y={514} width={570} gap={8} justify="center">
      <picture var="imgCost" width={36} height={36} sample={{ skin: "ui/baseUI/jinbi.png" }} />
      <Strong var="labCost" sample={{ text: "30万/20万" }} />
    </row>
    <Btn var="btnBreak" label="突 破" x={230} y={562} />
  </Dialog>
);
