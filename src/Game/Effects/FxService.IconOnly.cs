/*
 * Reduces a reward effect to its picture and undoes this later. The first method returns a state
 * that records what it changed, and the second needs that same state before the effect goes back
 * to its pool, or the next reward would appear without its text.
 */
using System.Numerics;

namespace Tovlin.Effects;

/// <content>Hides everything of a reward effect but its picture, and restores it for the next reward.</content>
public sealed partial class FxService
{
    private static readonly Vector2 Middle = new(0.5f);

    private static CustomRewardIconOnlyState PrepareCustomRewardIconOnlyState(RewardFlyWithTextFx fx)
    {
        var state = new CustomRewardIconOnlyState();
        IEnumerable<SceneObject> parts = fx.TextContent?.Object.Children ?? [fx.Text.Object];
        // Records only parts that are active now, so that restoring doesn't switch on what was off
        // before. AddRange also runs the lazy query before the next line changes ActiveSelf.
        state.HiddenObjects.AddRange(parts.Where(part => part != fx.Image.Object && part.ActiveSelf));
        state.HiddenObjects.ForEach(part => part.SetActive(false));
        // IconRect stays null here, so restoring leaves the picture's layout alone.
        if (fx.TextContent is null)
            return state;

        var icon = state.IconRect = fx.Image.Placement;
        (state.AnchorMin, state.AnchorMax, state.Pivot) = (icon.AnchorMin, icon.AnchorMax, icon.Pivot);
        state.AnchoredPosition = icon.AnchoredPosition;
        (icon.AnchorMin, icon.AnchorMax, icon.Pivot, icon.AnchoredPosition) = (Middle, Middle, Middle, Vector2.Zero);
        return state;
    }

    /// <summary>
    /// A null state, as for an effect that kept its text, makes both steps do nothing.
    /// </summary>
    private static void RestoreCustomRewardObjects(CustomRewardIconOnlyState? state)
    {
        if (state?.IconRect.OrNull() is { } icon)
        {
            (icon.AnchorMin, icon.AnchorMax, icon.Pivot) = (state.AnchorMin, state.AnchorMax, state.Pivot);
            icon.AnchoredPosition = state.AnchoredPosition;
        }

        state?.HiddenObjects.ForEach(part => part.SetActive(true));
    }

    /// <summary>What <see cref="PrepareCustomRewardIconOnlyState"/> has hidden and moved, so that it can be restored.</summary>
    public sealed class CustomRewardIconOnlyState
    {
        public List<SceneObject> HiddenObjects = [];
        public Placement? IconRect;
        public Vector2 AnchorMin;
        public Vector2 AnchorMax;
        public Vector2 Pivot;
        public Vector2 AnchoredPosition;
    }
}
