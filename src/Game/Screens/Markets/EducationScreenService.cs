namespace Tovlin.Screens.Markets;

[Pending("the market for courses")]
public sealed class EducationScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    public Task ShowAsync(string focusId)
    {
        _ = focusId;
        return Show();
    }

    /// <param name="id">The course that it opens on; empty for the next one.</param>
    public void Show(string id) => _ = id;
}
