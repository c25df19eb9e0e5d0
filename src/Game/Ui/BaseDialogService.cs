/*
 * Has the UI service create the view as a dialog, by the subclass's ViewType.
 */
namespace Tovlin.Ui;

/// <summary>The base of all dialogs.</summary>
public abstract class BaseDialogService(Context context, GameApi api, UiService ui) : WindowService<BaseDialogView>(context, api, ui)
{
    protected override Task<BaseDialogView?> CreateView() => _ui.InitialDIalogShow(ViewType);
}
