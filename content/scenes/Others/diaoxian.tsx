import { Btn, Frame, Heading, Ribbon, Shield, Strong, Text } from "#kit";

/** The connection is lost, or somebody else has it. Nothing behind it can be used. */
export default (
  <scene width={750} height={1334}>
    <Shield var="imgAdptBg" />
    <box width={600} height={400} pin={{ centerX: 0, centerY: -40 }}>
      <Frame kind="dialog" x={0} y={24} width={600} height={376} />
      <Ribbon title="提示" x={90} y={0} />
      <box var="imgBg" x={140} y={116} width={320} height={40}>
        <Heading title="正在断线重连中..." />
      </box>
      <column x={0} y={176} width={600} gap={10}>
        <Text var="labDCDesc" text="你已经掉线，时间为：" width={540} align="center" />
        <Strong var="labDCTime" width={540} align="center" fontSize={30} sample={{ text: "12:30:05" }} />
      </column>
      <Btn var="sureBtn" label="重连" x={205} y={296} />
    </box>
  </scene>
);
