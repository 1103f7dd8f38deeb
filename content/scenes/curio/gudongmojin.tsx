import { colors } from "#builder/art/palette";
import { Btn, Mark, OnDark, PlayerBar } from "#kit";
import { Draw, DrawGoal } from "../_lottery";

/** The old tomb. Its lamps still burn. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/mojin/bg_gumu.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <box var="boxModel" x={375} y={735} width={1} height={1} mouseEnabled={false} />
    </box>
    <PlayerBar y={0} />
    <picture skin="ui/mojin/tx_gumu.png" x={125} y={118} width={500} height={120} />
    <Mark kind="help" var="btnIntro" x={24} y={152} />
    <DrawGoal label="累计寻宝" progress="labPro" dot="imgTip" x={22} y={250} />
    <Btn var="btnLib" label="古董图鉴" size="small" color="blue" x={594} y={258} width={134} />
    <Btn var="btnRec" label="古董背包" size="small" color="green" x={594} y={316} width={134} />
    <box y={1008} width={750} height={190} mouseThrough pin={{ bottom: 136 }}>
      <OnDark
        var="labYbTime"
        width={750}
        align="center"
        color={colors.gold}
        sample={{ text: "今日元宝寻宝剩余次数:100" }}
      />
      <Draw
        x={110}
        y={40}
        cost="boxItem1"
        button="btn1"
        label="寻宝一次"
        color="green"
        free={{ label: "labTipFree", dot: "imgTipFree", text: "免费1次" }}
      />
      <Draw x={390} y={40} cost="boxItem10" button="btn10" label="寻宝十次" />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
