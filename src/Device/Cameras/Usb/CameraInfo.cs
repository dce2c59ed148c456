using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Logging;
using Fletchwise.Vision.Cameras;

namespace MARLUVC;

public sealed partial class UVCManager
{
    /// <summary>What everybody knows of the camera: its size, its pictures and what can be set at it.</summary>
    /// <param name="uvcInterface">null: its pictures come from elsewhere, and nothing can be set</param>
    public sealed class CameraInfo(UVCInterface_Android? uvcInterface, Log log)
    {
        private const int PicturesToSettle = 10; // of a camera that something was set at
        private const int LeastSearched = 640;

        private static readonly Vector2 wide = new(1280, 720);

        private readonly Dictionary<string, UVCCtrlInfo> ctrlInfos = [];
        private readonly Dictionary<string, Vector2> resolutionInfos = [];
        private bool isActive;
        private int settledNumber; // of the picture by which the camera has taken what was set, or has refused it

        /// <summary>null: none came yet</summary>
        public CameraPicture? previewTexture { get; private set; }

        /// <summary>Grows with every picture, as their memory is used again.</summary>
        public int PictureNumber { get; private set; }

        public bool IsPreviewing => isActive && previewTexture is not null;

        public int CurrentWidth { get; private set; }
        public int CurrentHeight { get; private set; }
        public Vector2 Size => new(CurrentWidth, CurrentHeight);

        /// <summary>While the display is searched for.</summary>
        public Vector2 CurrentCalibrationResolution { get; private set; } = wide;

        public Vector2 CurrentHighResolution { get; } = new(320, 240);
        public Vector2 CurrentLowResolution { get; } = new(160, 120);

        public Lu.Geometry2D.Vector<int> IndexToCoord(int i) => new(i % CurrentWidth, i / CurrentWidth);

        public int CoordToIndex(int x, int y) => x + y * CurrentWidth;

        /// <returns>false: it has this size already</returns>
        public bool SetSize(int width, int height)
        {
            var isChanged = (width, height) != (CurrentWidth, CurrentHeight);
            (CurrentWidth, CurrentHeight) = (width, height);
            log.Info($"CameraInfo设置SetSize,大小变化：{isChanged},Size：[{width},{height}]");
            return isChanged;
        }

        /// <summary>Asks the camera for pictures of this size. The size is another one when they come.</summary>
        /// <returns>false: it has this size already</returns>
        public bool SetCameraSize(int width, int height)
        {
            if ((width, height) == (CurrentWidth, CurrentHeight) && uvcInterface?.IsChanging != true) return false;
            uvcInterface?.ChangeCameraInfo(width, height);
            return true;
        }

        public void UpdateResolution()
        {
            resolutionInfos.Clear();
            foreach (var text in uvcInterface?.GetSupportedResolutions() ?? [])
            {
                var sides = text.Split('x');
                resolutionInfos[text] = new Vector2(Whole(sides[0]), Whole(sides[1]));
            }

            CurrentCalibrationResolution = SizeForSearch(resolutionInfos.Values);
        }

        public void UpdateCtrls()
        {
            ctrlInfos.Clear();
            foreach (var control in uvcInterface?.Controls ?? [])
                ctrlInfos[control.Name] = new(control.Name, control.Value, control.Lowest, control.Highest, control.Usual);
        }

        public List<string> GetResolutionsStrs() => [.. resolutionInfos.Keys];

        public List<Vector2> GetResolutionsVec2s() => [.. resolutionInfos.Values];

        public bool ContainsResulutionKey(string text) => resolutionInfos.ContainsKey(text);

        public List<string> GetCtrls() => [.. ctrlInfos.Keys];

        public bool ContainsKey(string type) => ctrlInfos.ContainsKey(type);

        /// <exception cref="ArgumentOutOfRangeException">the camera has no such control: ask <see cref="ContainsKey"/></exception>
        public UVCCtrlInfo GetInfo(string type) => ctrlInfos.TryGetValue(type, out var info)
            ? info
            : throw new ArgumentOutOfRangeException(nameof(type), $"不支持的控制类型{type}");

        public int GetValue(string type) => GetInfo(type).current;

        /// <returns>the value; 0: it could not be set, and the log says why</returns>
        public int SetValue(string type, int value)
        {
            if (!ContainsKey(type))
            {
                log.Error($"不支持的控制类型{type}");
                return 0;
            }

            if (uvcInterface?.SetCtrlValue(type, value) is not 0 and var status)
            {
                log.Error($"设置控制值失败,type={type},err={status}");
                return 0;
            }

            UpdateCtrls();
            // The camera may take a while to tell the new one.
            if (ctrlInfos.TryGetValue(type, out var info)) ctrlInfos[type] = info with { current = value };
            settledNumber = PictureNumber + PicturesToSettle;
            return value;
        }

        public override string ToString() => $"CameraInfo({CurrentWidth}x{CurrentHeight},IsPreviewing={IsPreviewing})";

        internal void Show(CameraPicture picture)
        {
            (previewTexture, isActive) = (picture, true);
            if (++PictureNumber == settledNumber) UpdateCtrls();
        }

        internal void Stop()
        {
            (previewTexture, isActive) = (null, false);
            SetSize(0, 0);
        }

        /// <summary>
        /// Wide pictures show more at the sides than those of a game. But where the largest ones aren't wide, neither is the
        /// sensor: there the wide ones lack their upper and lower edge, and one of a game's shape shows what the game will see.
        /// </summary>
        private static Vector2 SizeForSearch(IReadOnlyCollection<Vector2> sizes)
            => sizes.Contains(wide) && sizes.MaxBy(static size => size.X * size.Y) is var largest && largest.X * 3 <= largest.Y * 4
                ? sizes.Where(static size => size.X * 3 == size.Y * 4 && size.X >= LeastSearched && size.X <= wide.X)
                    .DefaultIfEmpty(wide).MaxBy(static size => size.X)
                : wide;

        private static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }
}
