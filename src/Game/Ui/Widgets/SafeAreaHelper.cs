using System.Numerics;

namespace Tovlin.Ui.Widgets;

/// <summary>Keeps an object that fills the screen away from the parts that the device hides, and from the advert banner.</summary>
public sealed class SafeAreaHelper : Behaviour
{
    public EIncludeEdges Edges = EIncludeEdges.All;

    /// <summary>Whether the insets are added to the object's own margins. Each call adds them again.</summary>
    public bool AddToExistOffset;

    /// <summary>Whether to use <see cref="IPhoneTopOffsets"/> on iOS instead of what the device reports.</summary>
    public bool UseCustomIphoneOffset;

    /// <summary>Whether to leave room for the banner: any value above zero does. The height itself comes with the call.</summary>
    public int AdBannerOffset;

    private bool _isApplied;

    [Flags]
    public enum EIncludeEdges
    {
        None = 0,
        Top = 1,
        Bottom = 2,
        Left = 4,
        Right = 8,
        All = Top | Bottom | Left | Right,
    }

    private Insets Hidden => UseCustomIphoneOffset && CurrentPlatform.Type == PlatformType.Ios
        ? World.SafeInsets with { Top = IPhoneTopOffsets.TopOffset, Bottom = IPhoneTopOffsets.BotOffset }
        : World.SafeInsets;

    public void ApplySafeArea(int additionalBottomOffset)
    {
        _isApplied = true;
        var hidden = Hidden;
        var banner = AdBannerOffset >= 1 ? additionalBottomOffset : 0;
        var min = new Vector2(At(EIncludeEdges.Left, hidden.Left), At(EIncludeEdges.Bottom, hidden.Bottom) + banner);
        var max = -new Vector2(At(EIncludeEdges.Right, hidden.Right), At(EIncludeEdges.Top, hidden.Top));
        Placement.OffsetMin = AddToExistOffset ? Placement.OffsetMin + min : min;
        Placement.OffsetMax = AddToExistOffset ? Placement.OffsetMax + max : max;
    }

    /// <summary>
    /// Applies the insets, unless that was done before the first frame: then there may be room for a banner, which has to stay.
    /// </summary>
    protected override void OnStart()
    {
        if (!_isApplied)
            ApplySafeArea(0);
    }

    private float At(EIncludeEdges edge, float inset) => Edges.HasFlag(edge) ? inset : 0;
}
