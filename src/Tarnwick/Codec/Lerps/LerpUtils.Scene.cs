using Tovlin.Engine.Audio;

namespace Tarnwick.Codec.Lerps;

// Things of the scene. They move in real time, and one that is gone has nothing to do.
public static partial class LerpUtils
{
    /// <summary>True when it has moved.</summary>
    public static bool IsLerpingAlphaBySpeed(this Group? grp, float alpha, float speed)
    {
        if (!grp.Exists() || Approximately(grp.Alpha, alpha))
            return false;
        grp.Alpha = LerpBySpeed(grp.Alpha, alpha, speed, unscaledTime: true);
        return true;
    }

    /// <summary>True when it has moved.</summary>
    public static bool IsLerpingBySpeed_Volume(this AudioSource? src, float target, float speed)
    {
        if (!src.Exists() || Approximately(src.Volume, target))
            return false;
        src.Volume = LerpBySpeed(src.Volume, target, speed, unscaledTime: true);
        return true;
    }

    /// <summary>True while it isn't there yet.</summary>
    public static bool IsLerpingAlphaBySpeed(this Graphic? img, float alpha, float speed)
    {
        if (!img.Exists())
            return false;
        img.Alpha = LerpBySpeed(img.Alpha, alpha, speed, unscaledTime: true);
        return !Approximately(img.Alpha, alpha);
    }

    /// <summary>True while any isn't there yet.</summary>
    public static bool IsLerpingAlphaBySpeed(this IReadOnlyList<Graphic?>? graphicList, float alpha, float speed)
    {
        var isUnderWay = false;
        for (var i = 0; i < graphicList?.Count; i++)
            isUnderWay |= graphicList[i].IsLerpingAlphaBySpeed(alpha, speed);
        return isUnderWay;
    }

    /// <summary>True while it isn't there yet.</summary>
    public static bool IsLerpingRgbBySpeed(this Graphic? img, Color target, float speed)
    {
        if (!img.Exists())
            return false;
        img.Color = LerpRgb(img.Color, target, speed, out var portion, unscaledTime: true);
        return portion < 1;
    }
}
