/*
 * Places the map and its track behind the controls, and a task panel at the bottom with the cart
 * qualities, the reward on arrival, the refresh buttons and the start button. The cells for
 * qualities and buffs and the three lines of hours are made first and then put into the scene.
 * boxJunxuTrack holds three equal boxes without name or var, which differ only by their order, so
 * a child added among them would shift the others. The buff timer with its button and the item
 * preview start hidden and take up no room that other parts rely on.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, CostLine, Frame, IconCell, Mark, OnDark, RedDot, Ribbon, Small, Strong } from "#kit";

/**
 * Just the two cell classes use this prefix; everything else in the scene is made of plain
 * elements and kit parts.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.Escort";
/**
 * boxEscort gets its y from this height, 1334 - 512 = 822, and is pinned to the bottom as well.
 * Its background is made 30 higher than the panel, 542, while the contents are placed by the
 * panel's own height.
 */
const task = { width: 750, height: 512 } as const;
/**
 * The size of the scene, its plain backdrop and the box of the track. The map is higher, 1625, and
 * centred, so 291 of its height lies outside this frame.
 */
const wide = { width: 750, height: 1334 } as const;

/**
 * Five of these and four gaps fill ListQuality exactly: 5 * 130 + 4 * 10 = 690. The button leaves
 * a margin of 5 at the sides and 8 above and below, where the selection frame behind it stays
 * visible.
 */
const quality = (
  <control is={`${screens}.EscortQualityBox`} width={130} height={120}>
    <picture name="select" {...frames.rowSelected} x={0} y={0} width={130} height={120} anchorX={0.5} anchorY={0.5} />
    <button name="btnQuality" skin="ui/junxu/btn_biaoche3.png" x={5} y={8} width={120} height={104} stateNum={1} />
  </control>
);

/**
 * The whole plate takes the mouse, not just the icon, which sits centred in it: 5 + 56 + 5 = 66.
 */
const buff = (
  <control is={`${screens}.EscortBuffBox`} width={66} height={66} mouse>
    <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} width={66} height={66} />
    <icon name="imgBuff" x={5} y={5} width={56} height={56} sample={{ resID: "buff_shield_1_840002.png" }} />
  </control>
);

/**
 * Makes LabLimitTime1 to LabLimitTime3, counted from 1 and with a capital L, so code that fills
 * them has to use just these names. Their column is 84 high and they need 3 * 26 + 2 * 2 = 82,
 * which leaves no room for a fourth.
 */
const hours = [1, 2, 3].map(window => (
  <OnDark var={`LabLimitTime${window}`} fontSize={sizes.small} height={26} sample={{ text: "12:00 - 14:00" }} />
));

/** The road along the wall, on which carts of all servers drive, and below it the player's own task. */
export default (
  <scene {...wide}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" {...wide} mouse />
    <picture var="imgMap" skin="ui/junxu/bg_junxu.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box var="boxJunxu" {...wide} mouseThrough pin={{ centerX: 0, centerY: 0 }}>
      <box var="boxJunxuTrack" y={134} width={750} height={600} mouseThrough>
        {[0, 1, 2].map(() => (
          <box x={0} y={0} width={750} height={600} mouseThrough />
        ))}
      </box>
      <box var="boxeff" y={300} width={750} height={460} mouseEnabled={false} />
    </box>

    <Ribbon title="军需护送" var="labStageName" x={165} y={16} />
    <Mark kind="help" var="btnIntro" x={690} y={34} />
    <Frame kind="shade" x={14} y={112} width={206} height={136} mouseEnabled={false}>
      <row x={10} y={8} width={186} height={32} gap={6}>
        <icon var="ImgLimitBuff" width={32} height={32} resID="buff_coin_4_840001.png" />
        <OnDark var="LabLimitName" text="双倍奖励" color={colors.gold} />
      </row>
      <column x={16} y={46} width={180} height={84} gap={2} align="start">
        {hours}
      </column>
    </Frame>
    <list var="ListBuffs" x={230} y={112} width={206} height={66} repeatY={1} spaceX={6} cell={buff} />
    <column x={604} y={106} width={132} gap={8}>
      <Btn var="btnEscortMenu" label="掠夺" color="red" size="small" />
      <Btn var="btnReport" label="战报" color="blue" size="small" />
      <Btn var="btnRefreshEscort" label="刷新" color="green" size="small" />
    </column>

    <box var="boxEscort" {...task} y={wide.height - task.height} anchorY={1} pin={{ bottom: 0 }}>
      <picture {...frames.dialog} x={0} y={0} width={task.width} height={task.height + 30} mouse />
      <list var="ListQuality" x={30} y={24} width={690} height={120} repeatY={1} spaceX={10} cell={quality} />
      <box y={150} width={750} height={152}>
        <Frame kind="tray" x={30} width={690} height={146} />
        <Small text="抵达奖励" x={46} y={6} color={colors.text} />
      </box>
      <list var="ListItem" x={83} y={184} width={584} height={106} repeatY={1} spaceX={14} cell={<IconCell />} />
      <box y={306} width={750} height={84} mouseThrough>
        <CostLine var="boxCost" x={74} y={26} color={colors.strong} />
        <Btn var="btnRefresh" label="刷新品质" color="green" x={280} y={8} />
        <Btn var="btnLuck" label="一键最高" color="red" x={508} y={8} />
      </box>
      <box y={396} width={750} height={92} mouseThrough>
        <row x={90} y={30} width={170} height={34} gap={4} justify="center">
          <Small text="今日剩余" color={colors.text} />
          <Strong var="LabSurPlus" width={26} sample={{ text: "3" }} />
          <Small text="次" color={colors.text} />
        </row>
        <Btn var="btnEscort" label="开始护送" size="wide" x={264} y={4}>
          <RedDot var="imgTip" x={246} y={-4} />
        </Btn>
        <box var="boxBuff" x={546} y={0} width={180} height={92} visible={false}>
          <Strong var="LabBuffTime" y={2} width={180} align="center" sample={{ text: "00:28:15" }} />
          <Btn var="btnQuicken" label="加速" color="blue" size="small" x={28} y={36} />
        </box>
      </box>
    </box>
    <picture
      var="imgBtn"
      skin="ui/junxu/img_junxujiantou.png"
      x={333}
      y={753}
      width={84}
      height={46}
      anchorX={0.5}
      anchorY={0.5}
    >
      <box var="btnTween" width={84} height={46} mouse />
    </picture>
    <picture
      var="imgPreview"
      {...frames.tip}
      x={125}
      y={690}
      width={500}
      height={136}
      anchorX={0.5}
      visible={false}
      mouse
    >
      <list var="listShowItem" x={15} y={15} width={470} height={106} repeatY={1} spaceX={14} cell={<IconCell />} />
    </picture>
    <Mark kind="back" var="btnClose" x={12} y={1244} pin={{ bottom: 14 }} />
    <box var="ani1" width={1} height={1} visible={false} />
  </scene>
);
