/*
 * Lays out the bag as a full page whose parts are pinned to the top and bottom edges, so that a
 * taller screen lengthens the tray and its list while the tabs and the hint keep their distance
 * from the bottom. The pins repeat the sizes given: in the inner box, 167 + 691 + 350 = 1208, and
 * a change to one needs the others to follow. The buttons for the vault, for selling and for
 * combining stand on the same spot, so the game has to show one at a time.
 */
import { pages } from "#builder/art/names";
import { Btn, Choice, Frame, Html, IconRoom, Mark, OnDark, PlayerBar, RedDot, Ribbon, Sign, Strong, Text } from "#kit";

/**
 * Five cells with gaps of 25 fill the list's width exactly: 5 * 106 + 4 * 25 = 630. The negative
 * vertical gap makes rows overlap by 27, so one starts every 128, and five rows take 667 of 671.
 * The anchor in the middle makes the cell scale around its centre.
 */
const cell = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.bags.BagCell"
    width={106}
    height={155}
    anchorX={0.5}
    anchorY={0.5}
  >
    <IconRoom name="imgCtn" />
    <Strong name="intens" x={8} y={76} fontSize={20} color="#fff5c2" stroke={2} strokeColor="#493333" />
    <box name="imgProBG" y={114} width={106} height={26}>
      <bar name="proFragment" skin="ui/baseUI/pro_green.png" sizeGrid="0,14,0,14" width={106} height={26} value={0.5} />
      <OnDark
        name="labProgress"
        width={106}
        height={26}
        align="center"
        valign="middle"
        fontSize={18}
        sample={{ text: "12/50" }}
      />
    </box>
    <RedDot name="imgTipUse" x={86} y={-6} />
  </control>
);

/**
 * The position in this array decides the name of a tab, item0 to item4, and the place of its dot,
 * so inserting one shifts those after it. An entry without dot gets no red dot at all.
 */
const tabs = [
  { label: "道具", dot: "imgTipProp" },
  { label: "装备", dot: "imgTipEquip" },
  { label: "碎片", dot: "imgTipCom" },
  { label: "特殊" },
  { label: "宝石", dot: "imgTipGem" },
];
/**
 * The step from one tab to the next; a pill is 8 narrower, which makes the gap. The dot of the
 * first tab stands at 134 - 30 = 104, near the right end of its pill of 126.
 */
const tabWidth = 134;

/** The bag. Below it there is room for the bar of the home screen. */
export default (
  <scene width={750} height={1334} zOrder={-2}>
    <picture var="imgAdptBg" skin={pages.storeroom.skin} width={750} height={1334} mouse />
    <PlayerBar />
    <Frame kind="dialog" x={14} y={150} width={722} height={1044} pin={{ top: 150, bottom: 140 }} />
    <Ribbon title="背包" x={165} y={116} />
    <Mark kind="close" var="btnClose" x={664} y={132} />

    <box x={0} y={126} width={750} height={1208} pin={{ top: 126, bottom: 0 }}>
      <Btn var="btnVault" label="仓 库" size="small" color="blue" x={584} y={108} />
      <Btn var="btnSellEquips" label="出 售" size="small" color="blue" x={584} y={108} />
      <box var="boxCom" x={584} y={108} width={124} height={50}>
        <Btn var="btnCom" label="合 成" size="small" color="blue" x={0} y={0} />
        <RedDot var="imgTipAllCom" x={104} y={-8} />
      </box>
      <Btn var="btnMelt" label="分 解" visible={false} />

      <box var="boxBag" x={36} y={167} width={678} height={691} pin={{ top: 167, bottom: 350 }}>
        <Frame kind="tray" x={0} y={0} width={678} height={691} pin={{ top: 0, bottom: 0 }} />
        <list
          var="listItems"
          nothing="这里还没有物品"
          x={24}
          y={10}
          width={630}
          height={671}
          spaceX={25}
          spaceY={-27}
          scroll="vertical"
          cell={cell}
          pin={{ top: 10, bottom: 10 }}
        />
        <Sign kind="more" var="imgArrow" pin={{ centerX: 0, bottom: -50 }} />
        <RedDot var="imgTipMore" pin={{ centerX: 34, bottom: -36 }} />
        <Strong var="labCount" x={62} y={-50} sample={{ text: "68/120" }}>
          <Text text="容量" x={-54} y={0} />
        </Strong>
      </box>

      <box width={tabs.length * tabWidth} height={60} pin={{ centerX: 0, bottom: 232 }}>
        <tabs var="tabBagType" x={0} y={0} width={tabs.length * tabWidth} height={58} selectedIndex={0}>
          {tabs.map(({ label }, index) => (
            <Choice name={`item${index}`} kind="pill" label={label} x={index * tabWidth} y={0} width={tabWidth - 8} />
          ))}
        </tabs>
        {tabs.map(({ dot }, index) => dot && <RedDot var={dot} x={(index + 1) * tabWidth - 30} y={-8} />)}
      </box>
      <box var="imgDesc" width={640} height={44} mouse pin={{ centerX: 0, bottom: 170 }}>
        <Html var="htmlDesc" x={0} y={8} width={640} align="center" sample={{ html: "点击物品可以查看获取途径" }} />
      </box>
      <box var="boxEff" x={0} y={0} width={750} height={10} mouseEnabled={false} />
    </box>
  </scene>
);
