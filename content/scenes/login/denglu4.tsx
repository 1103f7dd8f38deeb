/** The loading screen. It comes with the program, since it shows before anything else is loaded. */
export default (
  <scene inProgram width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/common/dl_di2.jpg" width={750} height={1334} pin={{ top: 0, bottom: 0 }} />
    <picture
      var="imgBg"
      skin="ui/common/dl_di2.jpg"
      y={-146}
      width={750}
      height={1625}
      pin={{ centerX: 0, centerY: 0 }}
    />
    <picture var="imgYBTip" skin="ui/denglu/tx_xinshou.png" visible={false} pin={{ centerX: 0, centerY: -340 }} />
    <box y={1084} width={750} height={250} pin={{ bottom: 0 }}>
      <button var="btnLogin" skin="ui/common/tx_dlzh.png" visible={false} pin={{ centerX: 0, top: -110 }} />
      <html
        var="labDesc"
        x={15}
        y={4}
        width={720}
        height={40}
        fontSize={24}
        color="#ffffff"
        align="center"
        stroke={3}
        strokeColor="#1a1b1c"
      />
      <picture var="imgPorgBg" skin="ui/denglu/img_jindudi.png" x={95} y={48} width={560} height={34}>
        <picture
          var="imgProg"
          skin="ui/denglu/jiazaitiao.png"
          x={10}
          y={7}
          width={539}
          height={20}
          sizeGrid="0,12,0,12"
        />
      </picture>
      <picture var="imgHealthTip" skin="ui/denglu/tx_tishi1.png" pin={{ centerX: 0, top: 98 }} />
      <picture var="imgRights" skin="ui/denglu/tx_tishi2.png" visible={false} pin={{ centerX: 0, top: 164 }} />
      <label var="labQQ" x={0} y={216} width={750} height={28} fontSize={22} color="#ffffff" align="center" />
    </box>
  </scene>
);
