import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Sign, Small, Tabs } from "#kit";

/** All skills that divine gear can have, by their levels. */
export default (
  <Dialog title="神装技能" height={800} padding={0}>
    <Tabs var="tabSkill" kind="pill" labels="1级,2级,3级,4级,5级" x={24} y={112} />
    <box var="boxBag" x={36} y={170} width={578} height={490}>
      <Frame kind="tray" width={578} height={490} />
      <list
        var="listSkill"
        x={24}
        y={22}
        width={532}
        height={450}
        repeatX={4}
        spaceX={8}
        spaceY={14}
        scroll="vertical"
        cell={
          <box width={126} height={138} mouse>
            <icon name="imgSkill" x={15} width={96} height={96} sample={{ resID: "skill_sword_0_7.png" }} />
            <picture name="imgType" x={8} y={-2} width={34} height={34} />
            <Small name="name" y={104} width={126} align="center" color={colors.text} sample={{ text: "破军" }} />
          </box>
        }
      />
      <Sign kind="more" var="imgArrow" x={267} y={460} visible={false} />
    </box>
    <Btn var="btnSure" label="确 定" x={232} y={678} />
  </Dialog>
);
