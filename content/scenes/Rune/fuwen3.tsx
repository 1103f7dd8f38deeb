import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Sign, Small } from "#kit";
import { SkillFrame, SkillOffer } from "../_stones";

/** Chooses the skills that a stone gets in place of its own. */
export default (
  <Dialog title="自选技能" height={860} padding={0}>
    <SkillFrame var="imgSkill1" x={152} y={116} />
    <SkillFrame var="imgSkill2" x={392} y={116} />
    <Small
      var="labSkill1"
      x={112}
      y={230}
      width={186}
      align="center"
      color={colors.good}
      sample={{ text: "技能等级+1" }}
    />
    <Small var="labSkill2" x={352} y={230} width={186} align="center" color={colors.good} />
    <Frame kind="tray" x={36} y={268} width={578} height={450} />
    <list
      var="listSkill"
      x={56}
      y={288}
      width={540}
      height={410}
      repeatX={4}
      spaceX={6}
      spaceY={10}
      scroll="vertical"
      cell={<SkillOffer />}
    />
    <Sign kind="more" var="imgTipNext" x={303} y={690} visible={false} />
    <Btn var="btnComp" label="确 定" x={230} y={738} />
  </Dialog>
);
