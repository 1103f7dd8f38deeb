/*
 * Lays out a dialog from top to bottom: a panel with the owner and the helper of one cart, a row
 * of the heroes who guard it, a row of rewards, then the attempts left and the red button. The
 * hero cell is declared first and handed to listCard, while listItem takes the RewardCell of the
 * kit. Parts inside the repeated cell carry a name, and those that stand once in the dialog carry
 * a var. The helper's lines share box1, so they can be hidden or moved together.
 */
import { heroSigns } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Heading, OnDark, Portrait, RewardCell, Small, StarList, Strong } from "#kit";

/**
 * Six of these cells fill listCard exactly: 6 * 94 + 5 * 8 = 604, its width, so a wider cell or
 * gap pushes the sixth out. The portrait has 8 free on the left and right of its 94 wide frame.
 * The cell is 12 higher than that frame, which leaves room for the stars at the foot. The type
 * flag starts at -2 and -4, so it juts out over the corner.
 */
const hero = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Escort.EscortDetaiCardBox" width={94} height={106}>
    <picture name="imgQuality" width={94} height={94} sample={{ skin: heroSigns.frames[2].skin }} />
    <icon name="imgHead" x={8} y={7} width={78} height={78} sample={{ resID: "20104.png" }} />
    <picture name="imgType" x={-2} y={-4} width={30} height={35} sample={{ skin: heroSigns.flags[1].skin }} />
    <OnDark name="labLev" x={40} y={4} width={48} align="right" fontSize={18} sample={{ text: "120" }} />
    <picture name="starBg" x={0} width={94} height={41} pin={{ bottom: 0 }} visible={false} />
    <StarList name="listStar" size={17} y={76} pin={{ centerX: 0 }} />
  </control>
);

/** A cart with those who defend it, and what a robbery brings. */
export default (
  <Dialog title="镖车详情" titleVar="labPanelTitle" width={680} height={860}>
    <Frame kind="panel" var="imgBg" width={632} height={176}>
      <Portrait icon="imgIcon" frame="imgPortBorder" fields x={24} y={30} size={112} />
      <OnDark var="labLev" x={24} y={114} width={104} align="right" fontSize={20} sample={{ text: "36" }} />
      <Strong var="labName" x={156} y={26} sample={{ text: "s2.慕容雪舞" }} />
      <Small var="labVIPLev" x={372} y={30} color={colors.amber} sample={{ text: "SV2" }} />
      <Small text="战力" x={156} y={66} />
      <Strong var="labCP" x={206} y={62} sample={{ text: "128450" }} />
      <Small text="家族" x={372} y={66} />
      <Small var="labClan" x={422} y={66} color={colors.text} sample={{ text: "听雨楼" }} />
      <box var="box1" x={156} y={104} width={450} height={56}>
        <Small text="协助者" color={colors.blue} />
        <Small var="labAssistName" x={76} color={colors.text} sample={{ text: "名字：晚霞" }} />
        <Small var="labAssistCp" x={290} color={colors.text} sample={{ text: "战力：98000" }} />
      </box>
    </Frame>
    <Heading title="守护阵容" var="labTitle" />
    <Frame kind="tray" width={632} height={136}>
      <list var="listCard" x={14} y={16} width={604} height={106} repeatY={1} spaceX={8} cell={hero} />
      <picture var="imgZhenfa1" x={548} y={-44} width={64} height={30} sample={{ skin: "ui/baseUI/bq_wzf.png" }} />
    </Frame>
    <Heading title="掠夺可得" />
    <box var="box2" width={632} height={146}>
      <list
        var="listItem"
        width={570}
        height={146}
        repeatY={1}
        spaceX={10}
        cell={<RewardCell />}
        pin={{ centerX: 0 }}
      />
    </box>
    <row var="labTipRefresh" gap={12}>
      <Small var="labTip" color={colors.text} sample={{ text: "今日剩余次数：3" }} />
      <Small var="labCp" />
    </row>
    <Btn var="btnCha" label="掠 夺" color="red" />
    <box var="imgTipNext" x={0} y={0} width={1} height={1} visible={false} />
  </Dialog>
);
