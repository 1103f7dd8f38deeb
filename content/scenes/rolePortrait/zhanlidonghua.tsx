import { Sign } from "#kit";

/** The player has grown stronger: his combat power counts up, and what it has gained rises beside it. */
export default (
  <scene width={750} height={80} pin={{ centerX: 0, centerY: -200 }}>
    <picture var="imgBg" skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" x={175} y={0} width={400} height={80}>
      <Sign kind="fight" x={8} y={20} />
    </picture>
    <bmp var="labCurCP" font="num_zhanli" x={225} y={20} sample={{ text: "15820" }} />
    <box var="boxAddCP" x={400} y={20} width={160} height={40}>
      <bmp var="labAddCP" font="num_zhanli" x={10} y={0} sample={{ text: "+268" }} />
    </box>
  </scene>
);
