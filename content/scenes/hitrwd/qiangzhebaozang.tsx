/*
 * Lays out a dialog for timed packs in three layers: a header with description, time and
 * percentage, a `boxPay` control for the pack's rewards and its button, and a strip of numbered
 * tabs between two arrows. `tab` sets the size of the strip's cells and of the strip itself, and
 * `number` is the cell that `listTab` repeats. `labHint` shares the strip's box and starts hidden.
 */
import { colors } from "#builder/art/palette";
import { Btn, Choice, Dialog, Frame, IconCell, Mark, OnDark, RedDot, Sign, Strong } from "#kit";

/**
 * The cell, its button and `listTab` share this width: 5 * (84 + 6) = 450, so from x 80 the list
 * ends at 530, just before `btnNext` at 544. With 90 it would end at 560, under the arrow.
 */
const tab = 84;

/**
 * The cell is as high as `listTab`, 54, which leaves room for one row.
 */
const number = (
  <box width={tab} height={54} mouse>
    <Choice name="btn" label="1" width={tab} />
  </box>
);

/** Packs that can be bought for some hours. */
export default (
  <Dialog title="惊喜礼包" width={690} height={636}>
    <box width={610} height={150}>
      <Frame kind="tip" width={610} height={150} />
      <box var="boxEff" x={500} y={76} width={1} height={1} mouseEnabled={false} />
      <OnDark
        var="labDesc"
        x={26}
        y={24}
        width={372}
        height={66}
        wordWrap
        sample={{ text: "恭喜你升到25级！这份补给助你更进一步。" }}
      />
      <Sign kind="clock" x={26} y={100} width={28} height={28} />
      <OnDark var="labTime" x={62} y={102} color={colors.gold} sample={{ text: "23:59:12" }} />
      <OnDark text="返利" x={420} y={34} width={160} align="center" />
      <OnDark
        var="labPercent"
        x={420}
        y={66}
        width={160}
        align="center"
        fontSize={44}
        color={colors.gold}
        sample={{ text: "+320%" }}
      />
    </box>
    <control var="boxPay" is="gamePlay.proxys.renderImpl.sysImple.Managers.hitrwd.HitRwdBox" width={610} height={240}>
      <Frame kind="tray" width={610} height={146} />
      <list name="rwds" x={80} y={20} width={450} height={106} spaceX={8} cell={<IconCell />} />
      <Btn name="btnGet" label="30元" x={195} y={166} width={220} />
      <RedDot name="tip" x={396} y={160} />
    </control>
    <box width={610} height={66}>
      <Strong var="labHint" text="礼包限时出售，过时不候" y={18} width={610} align="center" visible={false} />
      <Mark kind="left" var="btnLast" x={16} y={0} />
      <list
        var="listTab"
        x={80}
        y={6}
        width={5 * (tab + 6)}
        height={54}
        spaceX={6}
        scroll="horizontal"
        selectEnable
        cell={number}
      />
      <Mark kind="right" var="btnNext" x={544} y={0} />
      <RedDot var="imgTipLast" x={48} y={-8} />
      <RedDot var="imgTipNext" x={576} y={-8} />
    </box>
  </Dialog>
);
