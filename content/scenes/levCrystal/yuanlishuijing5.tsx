import { Btn, Dialog, HeroChoice, HeroChoices, Text } from "#kit";

// whoever fights can sit there as well
const guest = <HeroChoice is="gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime.FlatCardGrid" />;

/** Chooses a hero who shall sit in a slot of the resonance crystal. */
export default (
  <Dialog title="选择英雄" height={800}>
    <Text text="他将获得水晶的等级，离开后会恢复原样" width={570} align="center" />
    <HeroChoices var="listCard" nothing="没有可以添加的英雄" height={500} more="imgArrow" cell={guest}></HeroChoices>
    <row gap={40}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnConfirm" label="确 定" />
    </row>
  </Dialog>
);
