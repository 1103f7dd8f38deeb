import { Btn, Dialog, Frame, Mark, Sign, Text } from "#kit";
import { SkillFrame, SkillOffer } from "../_stones";

/** A divine stone is made to order: two skills are chosen for it. */
export default (
  <Dialog title="如意神石" height={960} padding={0}>
    <Mark kind="help" var="btnIntro" x={566} y={112} />
    <picture var="imgLine" x={145} y={170} width={360} height={150} sample={{ skin: "ui/baseUI/img_xian2.png" }} />
    <box var="imgRune" x={272} y={116} width={106} height={106} mouse />
    <SkillFrame var="imgSkill1" x={112} y={250} />
    <SkillFrame var="imgSkill2" x={432} y={250} />
    <row x={40} y={374} width={570} gap={6} justify="center">
      <Text text="选择神石技能" />
      <Text var="labCount" sample={{ text: "(1/2)" }} />
    </row>
    <Frame kind="tray" x={36} y={412} width={578} height={408} />
    <list
      var="listSkill"
      x={56}
      y={432}
      width={540}
      height={370}
      repeatX={4}
      spaceX={6}
      spaceY={10}
      scroll="vertical"
      cell={<SkillOffer />}
    />
    <Sign kind="more" var="imgTipNext" x={303} y={792} visible={false} />
    <Btn var="btnComp" label="制 作" x={230} y={838} />
  </Dialog>
);
