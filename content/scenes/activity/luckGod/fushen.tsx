/*
 * Shows a dialog with a banner for time and spending, a column of chests with a vertical bar and
 * stars beside it, and a reset button. Stars and rows are placed separately, the former by a loop
 * and the latter by listRwd, and stay in step because both use chest.height + gap.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, IconCell, Mark, OnDark, RedDot, Sign, Strong, TimeLeft } from "#kit";

/**
 * Spread into the control and its frame, so the two always have the same size.
 */
const chest = { width: 560, height: 106 } as const;
/**
 * Rows repeat every 106 + 12 = 118, so the stars start at y 62, 180, 298, 416 and 534.
 */
const gap = 12;
/**
 * Sets the height, 5 * 118 - 12 = 578, and the stars imgLight0 to imgLight4. The bar's pictures
 * have fixed heights, 574 and 180, that do not follow a change here.
 */
const chests = 5;

/**
 * Three icons of 84 fit side by side: 3 * 84 + 2 * 10 = 272 of 300.
 */
const row = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.luckGod.LuckGodItem" {...chest}>
    <Frame kind="row" {...chest} />
    <row x={20} y={34} gap={4}>
      <picture skin="ui/baseUI/yuanbao.png" width={38} height={38} />
      <Strong name="labPoint" width={76} sample={{ text: "10000" }} />
    </row>
    <list name="listRwd" x={144} y={11} width={300} height={84} spaceX={10} repeatY={1} cell={<IconCell size={84} />} />
    <picture name="imgBox" x={460} y={12} width={80} height={80} mouse sample={{ skin: "ui/baseUI/img_box.png" }} />
    <RedDot name="imgTip" x={524} y={6} />
  </control>
);

/** The chests of the god of luck, beside a bar that fills with what is spent. */
export default (
  <Dialog title="福神降临" width={730} height={1130} align="center">
    <picture skin="ui/common/bg_fushen.jpg" width={650} height={290}>
      <TimeLeft label="labTime" x={12} y={234} />
      <Mark kind="help" var="btnIntro" x={592} y={12} />
      <Frame
        kind="shade"
        x={388}
        y={234}
        width={250}
        height={44}
        direction="row"
        align="center"
        padding={[0, 14]}
        gap={6}
      >
        <OnDark text="已消耗" fontSize={sizes.small} />
        <picture skin="ui/baseUI/yuanbao.png" width={30} height={30} />
        <OnDark var="labYb" color={colors.gold} width={110} sample={{ text: "2000" }} />
      </Frame>
    </picture>
    <box width={650} height={chests * (chest.height + gap) - gap}>
      <picture var="imgBg" skin="ui/baseUI/di_fuxian.png" sizeGrid="12,0,12,0" x={28} width={20} height={574} />
      <picture var="imgPro" skin="ui/baseUI/pro_fuxian.png" sizeGrid="12,0,12,0" x={28} width={20} height={180} />
      {Array.from({ length: chests }, (_, index) => (
        <box x={14} y={index * (chest.height + gap) + 62} width={48} height={48}>
          <Sign kind="starEmpty" width={48} height={48} />
          <Sign kind="star" var={`imgLight${index}`} width={48} height={48} visible={index < 2} />
        </box>
      ))}
      <list
        var="listRwd"
        x={82}
        width={chest.width}
        height={chests * (chest.height + gap) - gap}
        spaceY={gap}
        cell={row}
      />
    </box>
    <Btn var="btnReset" label="重置活动" color="blue" />
  </Dialog>
);
