/** The player has grown stronger: his combat power counts up, and what it has gained rises beside it. */
export default (
  <scene width={750} height={120} pin={{ centerX: 0, centerY: -200 }}>
    <picture
      var="imgBg"
      skin="ui/baseUI/kuang_shade.png"
      sizeGrid="20,20,20,20"
      x={175}
      y={10}
      width={400}
      height={100}
    />
    <bmp var="labCurCP" font="num_zhanli" x={225} y={34} sample={{ text: "15820" }} />
    <box var="boxAddCP" x={400} y={34} width={160} height={52}>
      <bmp var="labAddCP" font="num_zhanli" x={0} y={0} sample={{ text: "+268" }} />
    </box>
  </scene>
);
