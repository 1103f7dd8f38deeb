import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Small, Tabs } from "#kit";

/** All skills that divine stones can have. */
export default (
  <Dialog title="神石技能" height={800} padding={0}>
    <Tabs var="tabSkill" kind="pill" labels="蓝色,紫色,橙色,红色" x={76} y={112} />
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
            <Small name="name" y={104} width={126} align="center" color={colors.text} sample={{ text: "开天" }} />
          </box>
        }
      />
    </box>
    <Btn var="btnSure" label="确 定" x={230} y={678} />
  </Dialog>
);
