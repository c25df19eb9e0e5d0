/*
 * Lists the slot rolls that are marked for display, with the highest multiplier first. Construct
 * takes the configuration from the static data, and Setup binds a row to each roll.
 */
using System.Collections;

namespace Tovlin.Unopened.Windows;

public sealed class BidInfoWindowData : ViewData;

/// <summary>The list of wins in a window of its own, as multiples of the bet.</summary>
public sealed class BidInfoWindow : TypedViewWithCloseButton
{
    [Wired]
    private GridView _gridView = null!;

    private SlotsConfig _config = new();

    public override ViewType Type => TovlinViewType.BidInfoWindowView;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _config = context.StaticData.Slots.Config!;
    }

    public override IEnumerator Setup(ViewData data)
    {
        var shown = _config.Rolls.Where(roll => roll.ShowInInfo).OrderByDescending(roll => roll.Multiplier);
        _gridView.Bind<SlotsRollChance, BidInfoItemView>(shown, (roll, row) => row.Fill(_config, roll, bet: 1));
        // Setup isn't an iterator: the rows are bound as soon as it is called, before the caller
        // steps through the base setup.
        return base.Setup(data);
    }
}
