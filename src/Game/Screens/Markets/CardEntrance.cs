/*
 * Fades and slides cards into place, each starting 0.04 seconds after the one before: the third
 * starts at 0.08 and settles at 0.34.
 */
namespace Tovlin.Screens.Markets;

/// <summary>The animation with which the cards of a page appear, one after another.</summary>
public static class CardEntrance
{
    private const float Pause = 0.04f;
    private const float Time = 0.26f;
    private const float RiseDistance = 70;

    public static void PlayEntrance(this RecyclingList list) => PlayEntrance(list.ActiveCells.Select(static cell => cell.Object));

    public static void PlayEntrance(IEnumerable<SceneObject> cards)
    {
        var delay = 0f;
        foreach (var card in cards)
        {
            var group = card.GetOrAdd<Group>();
            // Hidden at once, or a card would be visible while it waits for its turn.
            group.Alpha = 0;
            group.FadeTo(1, Time / 2, Ease.Linear).After(delay);
            card.Placement.MoveY(-RiseDistance, Time).Relative().FromThere().Eased(Ease.OutBack).After(delay);
            delay += Pause;
        }
    }
}
