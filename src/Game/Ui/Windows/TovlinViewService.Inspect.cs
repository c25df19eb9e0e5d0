/*
 * Draws the view service's current state for developers: the running show, the names of the open
 * and requested views, and the delay tokens.
 */
namespace Tovlin.Ui.Windows;

public partial class TovlinViewService : ITAVI
{
    /// <summary>
    /// Kept between calls, so that an entered section stays entered.
    /// </summary>
    private readonly tavi.EnterExitContext _page = new();

    public void Inspect()
    {
        using var context = _page.StartContext();
        if (!_page.IsAnyEntered)
        {
            TwGeneral.F("Show in Progress: {0}", _currentRequest is not null).TaviLabel().Nl();
            TwGeneral.F("State: {0}", SetupStepDebug).TaviLabel().Nl();
            TwGeneral.F("Current Open View Cell: {0}", _dynamic.CurrentOpenTypedViewCell.Value).TaviLabel().Nl();
        }

        // Asks Singleton directly, since the Scene property would create the component if there is
        // none, and looking must not change the scene.
        if (Singleton.Get<CanvasViewsSingleton>() is { } views)
        {
            InspectNames("Stack", views.TypedViewInstances.All);
            // The same collection as above, sorted by name.
            InspectNames("Instances", views.TypedViewInstances.All.OrderBy(type => type.Name));
            InspectNames("Requests", views.ShowRequests.Select(request => request.Type));
        }

        "Delay Tokens".TaviLabel().Enter_List(_delayTokens).Nl();
    }

    private static void InspectNames(string title, IEnumerable<ViewType> types)
    {
        if (!title.TaviLabel().IsEntered().Nl())
            return;
        foreach (var type in types)
            type.Name.TaviLabel().Nl();
    }
}
