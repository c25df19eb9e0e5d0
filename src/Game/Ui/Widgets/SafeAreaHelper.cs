using System.Numerics;

namespace Tovlin.Ui.Widgets;

/// <summary>Keeps something that fills the screen away from what the device hides, and from the banner.</summary>
public sealed class SafeAreaHelper : Behaviour
{
    public EIncludeEdges Edges = EIncludeEdges.All;

    /// <summary>Its own margins stay, and every fitting adds to them.</summary>
    public bool AddToExistOffset;

    /// <summary>Where the table of models applies, it holds instead of what the device reports.</summary>
    public bool UseCustomIphoneOffset;

    /// <summary>The height of the banner. Without one, no room is ever made for it.</summary>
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

    /// <summary>A banner that came before the first frame keeps its room.</summary>
    protected override void OnStart()
    {
        if (!_isApplied)
            ApplySafeArea(0);
    }

    private float At(EIncludeEdges edge, float inset) => Edges.HasFlag(edge) ? inset : 0;
}
