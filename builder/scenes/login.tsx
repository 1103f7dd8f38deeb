import type { Children } from "./jsx-runtime";
import { Frame, Ribbon } from "./parts";

/** The picture behind everything that comes before the game, whole in its middle on every phone. */
export const LoginPicture = ({ skin = "ui/common/dl_di2.jpg", height = 1334 }: { skin?: string; height?: number }) => (
  <>
    <picture var="imgAdptBg" skin={skin} width={750} height={height} pin={{ top: 0, bottom: 0 }} mouse />
    <picture
      var="imgBg"
      skin={skin}
      y={(height - 1625) / 2}
      width={750}
      height={1625}
      pin={{ centerX: 0, centerY: 0 }}
    />
  </>
);

/** A window at the heroes' feet, for accounts. */
export const LoginWindow = ({
  var: name,
  title,
  height,
  children,
}: {
  var?: string;
  title: string;
  height: number;
  children: Children;
}) => (
  <box var={name} x={50} y={1290 - height} width={650} height={height} pin={{ centerX: 0, bottom: 44 }}>
    <Frame kind="dialog" x={0} y={24} width={650} height={height - 24} />
    <Ribbon title={title} x={115} y={0} />
    <column x={45} y={98} width={560} height={height - 144} gap={22}>
      {children}
    </column>
  </box>
);
