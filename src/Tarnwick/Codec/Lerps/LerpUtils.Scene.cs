using Tovlin.Engine.Audio;

namespace Tarnwick.Codec.Lerps;

// Moves values of scene components, in real time. Destroyed components count as finished.
public static partial class LerpUtils
{
    /// <summary>Moves the opacity of a group. Returns true if it has changed.</summary>
    public static bool IsLerpingAlphaBySpeed(this Group? grp, float alpha, float speed)
    {
        if (!grp.Exists() || Approximately(grp.Alpha, alpha))
            return false;
        grp.Alpha = LerpBySpeed(grp.Alpha, alpha, speed, unscaledTime: true);
        return true;
    }

    /// <summary>Moves the volume of a sound. Returns true if it has changed.</summary>
    public static bool IsLerpingBySpeed_Volume(this AudioSource? src, float target, float speed)
    {
        if (!src.Exists() || Approximately(src.Volume, target))
            return false;
        src.Volume = LerpBySpeed(src.Volume, target, speed, unscaledTime: true);
        return true;
    }

    /// <summary>Moves the opacity of a graphic. Returns true until it has reached the target.</summary>
    public static bool IsLerpingAlphaBySpeed(this Graphic? img, float alpha, float speed)
    {
        if (!img.Exists())
            return false;
        img.Alpha = LerpBySpeed(img.Alpha, alpha, speed, unscaledTime: true);
        return !Approximately(img.Alpha, alpha);
    }

    /// <summary>Moves the opacity of several graphics. Returns true until all have reached the target.</summary>
    public static bool IsLerpingAlphaBySpeed(this IReadOnlyList<Graphic?>? graphicList, float alpha, float speed)
    {
        var isUnderWay = false;
        for (var i = 0; i < graphicList?.Count; i++)
            isUnderWay |= graphicList[i].IsLerpingAlphaBySpeed(alpha, speed);
        return isUnderWay;
    }

    /// <summary>Moves the colour of a graphic, except its opacity. Returns true until it has reached the target.</summary>
    public static bool IsLerpingRgbBySpeed(this Graphic? img, Color target, float speed)
    {
        if (!img.Exists())
            return false;
        img.Color = LerpRgb(img.Color, target, speed, out var portion, unscaledTime: true);
        return portion < 1;
    }
}
