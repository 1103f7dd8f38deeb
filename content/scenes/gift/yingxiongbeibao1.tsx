import { Btn, CampTabs, ChosenMark, Dialog, Frame, HeroCell, Sign } from "#kit";

/** Heroes to choose one from. */
export default (
  <Dialog title="选择英雄" width={690} height={900}>
    <CampTabs var="tabType" />
    <Frame kind="tray" width={610} height={580}>
      <list
        var="listFmt"
        nothing="没有符合条件的英雄"
        x={16}
        y={16}
        width={578}
        height={548}
        spaceX={23}
        spaceY={14}
        scroll="vertical"
        selectEnable
        cell={
          <HeroCell is="gamePlay.proxys.renderImpl.sysImple.Managers.gift.CusGrowSelectCell" mouse signs={null}>
            <ChosenMark name="selectBox" />
          </HeroCell>
        }
      />
      <Sign kind="more" var="imgTipMoreCard" x={283} y={546} />
    </Frame>
    <row gap={50}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnConfirm" label="确 定" />
    </row>
  </Dialog>
);
