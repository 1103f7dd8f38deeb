/*
 * Lays out a finger-guessing game in two steps, first a stake and then a gesture. Each step is a
 * radio group that starts at -1, so neither a stake nor a gesture is chosen when the scene opens.
 * The box with the opponent's gesture lies over the picture at the top, where the speech bubble is
 * too, and stays hidden until it is turned on.
 */
import { money, tabs } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Frame, Mark, OnDark, Small, Strong } from "#kit";
import { dream, Speech } from "./_dreamland";

/**
 * Shared by the opponent's hand and the three to choose from. In a choice 160 wide, x = 25 centres
 * it: (160 - 110) / 2.
 */
const hand = { width: 110, height: 130 } as const;
/** The gestures in the order of their numbers. */
const gestures = ["caiquan2", "caiquan3", "caiquan1"] as const;
/**
 * Matched to the gestures by index, so both arrays must keep the same order: index 0 pairs
 * caiquan2 with 石头. Reordering one alone would put the wrong word under a hand.
 */
const names = ["石头", "剪刀", "布"];
/**
 * Four stakes with gaps of 13 take 4 * 138 + 3 * 13 = 591, which just fits the group's width of
 * 592. A wider stake needs a smaller gap.
 */
const stake = { width: 138, height: 58 } as const;

/** Somebody who wants to guess fingers for a stake. */
export default (
  <scene width={660} height={790} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" x={0} y={0} width={660} height={790} />
    <picture var="imgPort" {...dream("img_mengquan", 606, 262)} x={27} y={26} />
    <Speech
      bubble="imgDesc"
      words="labQuest"
      saying="来来来，陪我猜一拳！赢了翻个花样，输了也<span color='#bc3131'>不亏本</span>。"
      x={232}
      y={48}
      width={386}
      height={150}
    />
    <box var="imgRes" x={330} y={52} width={190} height={190} visible={false}>
      <picture skin="ui/baseUI/img_rays.png" width={190} height={190} alpha={0.8} />
      <button var="btnFoeFinger" {...dream("caiquan2", hand.width, hand.height)} stateNum={1} x={40} y={28} />
    </box>
    <Strong text="先下注" x={34} y={304} />
    <radio var="tabBets" x={34} y={340} width={592} height={stake.height} selectedIndex={-1}>
      {[0, 1, 2, 3].map(index => (
        <choice
          var={`btnBet${index}`}
          name={`item${index}`}
          skin={tabs.tab.skin}
          sizeGrid={tabs.tab.sizeGrid}
          stateNum={2}
          x={index * (stake.width + 13)}
          y={0}
          {...stake}
        >
          <picture {...money.coin} x={10} y={12} width={34} height={34} mouseEnabled={false} />
          <OnDark
            var={`labBet${index}`}
            x={44}
            width={84}
            height={stake.height}
            align="center"
            valign="middle"
            fontSize={sizes.text}
            mouseEnabled={false}
            sample={{ text: "3000" }}
          />
        </choice>
      ))}
    </radio>
    <Small
      var="labRwdDesc"
      text="胜负平分别获得1.5、1、1.2倍奖励。（包括下注奖励）"
      x={27}
      y={412}
      width={606}
      align="center"
      color={colors.text}
    />
    <Strong text="再出拳" x={34} y={462} />
    <radio var="tabFingers" x={60} y={500} width={540} height={212} selectedIndex={-1}>
      {gestures.map((gesture, index) => (
        <choice var={`btnFinger${index}`} name={`item${index}`} x={index * 190} y={0} width={160} height={200}>
          <Frame kind="tray" x={0} y={0} width={160} height={200} mouseEnabled={false} />
          <picture {...dream(gesture, hand.width, hand.height)} x={25} y={18} mouseEnabled={false} />
          <Strong text={names[index]} y={156} width={160} align="center" mouseEnabled={false} />
        </choice>
      ))}
    </radio>
    <Mark kind="close" var="btnClose" x={606} y={-14} />
  </scene>
);
