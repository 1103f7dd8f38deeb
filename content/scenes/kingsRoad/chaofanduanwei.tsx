/*
 * Main screen of the kings' road, from season and tier at the top down to the search for an
 * opponent. The points, the reward for a tier and the matches left stand in blocks of their own,
 * each pinned to the middle or the bottom so that it keeps its place on a taller screen.
 * boxAimLevInfo and boxMaxLevInfo lie on the same spot, so just one may be visible; within the
 * first, boxNextLev and labUpLevDesc exclude each other likewise. The text of labChlgTByYB must
 * end with the closing bracket, because the fixed words before it open one.
 */
import { bars, kingsRoad } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Choice, Frame, Html, Mark, OnDark, RedDot, Ribbon, ShownItem, Small, Tabs } from "#kit";

/**
 * The scene's 750 less 24 at either side. The wide blocks take it whole, and parts at their right
 * edge are counted back from it: the claim button starts at 702 - 174 = 528 and ends at 678, 24
 * before the edge. The bars do not follow it and are centred by hand, as in 101 + 500 + 101 = 702.
 * Pins repeat the places in the same manner: the block with the match button has bottom 206
 * because 1334 - 1018 - 110 = 206, so y, height and pin must be changed together.
 */
const width = 702;

/** The kings' road: the player's tier, how far it is to the next one, and the way to his opponents. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_duanwei.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <Ribbon title="王者之路" x={165} y={16} />
    <Mark kind="help" var="btnIntro" x={690} y={34} />

    <Frame kind="shade" x={24} y={108} width={width} height={104}>
      <Tabs var="tabType" x={16} y={12} width={262} height={44} gap={6}>
        <Choice name="item0" label="常规赛" width={128} labelSize={24} />
        <Choice name="item1" var="btnKing" label="王者赛" width={128} labelSize={24} />
      </Tabs>
      <row x={width - 236} y={16} width={216} height={36} gap={4} justify="end">
        <OnDark text="我的排名：" />
        <OnDark var="labMyRank" width={70} color={colors.gold} sample={{ text: "12" }} />
      </row>
      <Html
        var="labSeasonT"
        x={16}
        y={66}
        width={width - 32}
        color={colors.pale}
        fontSize={sizes.small}
        sample={{ html: "S1赛季时间：<span color='#50bc83'>05月15日00时-05月29日00时</span>" }}
      />
    </Frame>

    <button {...kingsRoad.record} var="btnSeasonRst" stateNum={1} x={22} y={234} />
    <button {...kingsRoad.duels} var="btnChlgRcd" stateNum={1} x={22} y={354} />
    <button {...kingsRoad.leaders} var="btnSeasonTop" stateNum={1} x={22} y={474} />
    <button {...kingsRoad.prizes} var="btnRwdInfo" stateNum={1} x={632} y={234} />
    <button {...kingsRoad.shop} var="btnShop" stateNum={1} x={632} y={354} />
    <box var="boxKingReward" x={632} y={474} width={96} height={112} mouse>
      <picture {...kingsRoad.pass} />
    </box>

    <box x={225} y={600} width={300} height={60} pin={{ centerY: -36 }} mouseThrough>
      <box var="boxLevEff" x={150} y={-178} width={1} height={1} mouseEnabled={false} />
      <icon var="labLev" x={40} y={-30} width={220} height={64} sample={{ resID: "tx_wzdw6.png" }} />
    </box>
    <Mark kind="help" var="btnLevIntro" x={534} y={580} width={40} height={40} pin={{ centerY: -66 }} />

    <box x={24} y={672} width={width} height={130} pin={{ centerY: 70 }} mouseThrough>
      <Frame kind="shade" width={width} height={130} />
      <bar {...bars.orange} var="prgUpLev" x={101} y={20} width={500} value={0.6} />
      <OnDark
        var="labPoints"
        x={101}
        y={20}
        width={500}
        height={26}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "60/100" }}
      />
      <bar {...bars.blue} var="prgDowLev" x={181} y={50} width={340} height={16} value={1} />
      <Small
        text="蓝色部分为降级缓冲经验"
        x={101}
        y={68}
        width={500}
        align="center"
        fontSize={16}
        color={colors.pale}
      />
      <box var="boxAimLevInfo" y={92} width={width} height={32}>
        <box var="boxNextLev" width={width} height={32}>
          <row width={width} height={32} gap={8} justify="center">
            <OnDark text="下一段位:" fontSize={sizes.small} />
            <OnDark
              var="labNextLev"
              width={180}
              fontSize={sizes.small}
              color={colors.gold}
              sample={{ text: "校尉一阶" }}
            />
          </row>
        </box>
        <OnDark
          var="labUpLevDesc"
          y={2}
          width={width}
          align="center"
          fontSize={sizes.small}
          color={colors.gold}
          visible={false}
        />
      </box>
      <box var="boxMaxLevInfo" y={92} width={width} height={32} visible={false}>
        <row width={width} height={32} gap={8} justify="center">
          <OnDark text="王者积分" fontSize={sizes.small} />
          <OnDark
            var="labMaxLevPoints"
            width={120}
            fontSize={sizes.small}
            color={colors.gold}
            sample={{ text: "250" }}
          />
        </row>
      </box>
    </box>

    <box x={24} y={818} width={width} height={184} pin={{ bottom: 332 }} mouseThrough>
      <Frame kind="panel" width={width} height={184} />
      <Html
        var="labLevRwdDesc"
        x={20}
        y={16}
        width={width - 40}
        fontSize={sizes.small}
        sample={{ html: "【本赛季首次达到“校尉一阶”奖励】" }}
      />
      <list var="listLevRwd" x={24} y={58} width={450} height={106} repeatY={1} spaceX={10} cell={<ShownItem />} />
      <Btn var="btnGetLevRwd" label="领取" size="small" x={width - 174} y={82} width={150} height={60} />
      <RedDot var="imgTipLevRwd" x={width - 44} y={74} />
    </box>

    <box x={24} y={1018} width={width} height={110} pin={{ bottom: 206 }} mouseThrough>
      <Btn var="btnFmt" label="调整阵容" color="green" x={60} y={6} width={220} height={76} />
      <Btn var="btnFindTarget" label="匹配对手" size="wide" x={322} y={0} width={320} height={88} />
      <RedDot var="imgTipMatch" x={616} y={0} />
    </box>
    <Frame kind="shade" x={104} y={1126} width={542} height={52} pin={{ bottom: 156 }}>
      <OnDark text="匹配次数：" x={22} y={12} fontSize={22} />
      <OnDark var="labChlgT" x={132} y={12} width={90} fontSize={22} color={colors.gold} sample={{ text: "10/10" }} />
      <OnDark text="（剩余购买次数：" x={216} y={12} fontSize={22} />
      <OnDark var="labChlgTByYB" x={392} y={12} width={70} fontSize={22} sample={{ text: "2）" }} />
      <Mark kind="plus" var="btnBuyChlgT" x={480} y={3} />
    </Frame>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
