/*
 * Announces the highest career category now available. Show starts the window, DoFill sets its
 * texts and picture and starts the celebration, and the close button hides it again.
 */
namespace Tovlin.Ui.Dialogs;

/// <summary>Congratulates the player on the chapter of the career that has just opened.</summary>
public sealed class ChapterCongratulationDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<ChapterCongratulationDialogView>(context, api, ui)
{
    public override ViewType ViewType => TovlinViewType.ChapterCongratulationDialogView;

    /// <summary>Opens the dialog and doesn't wait for its end.</summary>
    public void Show() => ShowImpl();

    protected override Task DoFill(ChapterCongratulationDialogView view)
    {
        // The stored number becomes a WorkCategory, whose name then completes both text keys.
        var category = (WorkCategory)_dynamic.Work.MaxAvailableCategory;
        view.Chapter.Text = Text($"work.category.{category}");
        view.Info.Text = Text($"work.chapter.{category}");
        // Takes the first job of this category in list order; if there is none, the picture is
        // left as it is.
        if (_context.StaticData.Work.Repository.List.Find(work => work.Category == category) is { } job)
            DoSprite(view.Job, job.Key);
        // Not awaited, so the filling ends while the hero may still be celebrating.
        _api.Services.DaskAnimationService.Celebrate(PropertyType.Work, view.Hero).Forget("the hero is glad");
        _api.Services.Haptic.Play(HapticType.Medium);
        _api.Audio.PlaySoundSuccess();
        view.Close.ReBind(DoHide);
        return Task.CompletedTask;
    }

    private void DoHide() => Hide();
}
