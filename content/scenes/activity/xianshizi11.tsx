import { frames } from "#builder/art/names";
import { Btn, Mark, TimeLeft } from "#kit";
import { Draw, DrawGoal } from "../_lottery";

/** The vault below the town, on a page of a hub. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <picture
      skin="ui/choujiang/bg_micang.jpg"
      width={750}
      height={1334}
      pin={{ top: 0, bottom: 0 }}
      mouseEnabled={false}
    />
    <box width={750} height={1000} mouseThrough>
      <picture skin="ui/choujiang/tx_micang.png" x={125} y={14} width={500} height={120} />
      <Mark kind="help" var="btnTips" x={24} y={146} />
      <TimeLeft x={458} y={146} />
      <DrawGoal label="累计抽奖" words="labRwdTips" progress="labPro" dot="imgTip" x={22} y={206} />
      <Btn var="btnCardTrain" label="密藏商店" size="small" color="green" x={594} y={206} width={134} />
      <Btn var="btnGift" label="乾坤礼包" size="small" color="red" x={594} y={262} width={134} />
      <box var="treasureBox" x={375} y={690} width={1} height={1} mouseEnabled={false} />
    </box>
    <box y={950} width={750} height={220} mouseThrough pin={{ bottom: 164 }}>
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={125} y={0} width={500} height={46} />
      <html
        var="labYbTime"
        x={125}
        y={9}
        width={500}
        align="center"
        fontSize={26}
        sample={{ html: "<span color='#fdf5c4'>今日元宝抽奖剩余次数:</span><span color='#50bc83'>100</span>" }}
      />
      <Draw
        x={110}
        y={64}
        cost="boxCost1"
        button="btnOne"
        label="抽一次"
        color="green"
        free={{ label: "textFree", dot: "freedot" }}
      />
      <Draw x={390} y={64} cost="boxCost10" button="btnTen" label="抽十次" />
    </box>
  </scene>
);
