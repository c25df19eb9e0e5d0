/*
 * Opens through the inherited parameterless Show, so the data passed in changes nothing.
 */
namespace Tovlin.Ui;

[Pending("the second chance")]
public sealed class ReanimationDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    public Task Show(ReanimationDialogData data)
    {
        _ = data;
        return Show();
    }
}
