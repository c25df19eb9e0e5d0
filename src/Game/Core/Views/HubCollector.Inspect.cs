/*
 * Shows the state that decides about a redraw, with a button that requests one.
 */
namespace Tovlin.Core.Views;

public sealed partial class HubCollector : ITAVI
{
    public void Inspect()
    {
        TwGeneral.F("Data: {0} View: {1}", _dataVersion, _viewVersion.GetReadOnlyName()).TaviLabel().Nl();
        // Runs the gates themselves; the target would only serve their error logs.
        TwGeneral.F("Can Update: {0}", CanUpdate(null)).TaviLabel().Nl();
        "Set Dirty()".TaviLabel().Click(SetDirty).Nl();
        TwGeneral.F("Reactions: {0}", _onDataChanged.Count).TaviLabel().Nl();
    }
}
