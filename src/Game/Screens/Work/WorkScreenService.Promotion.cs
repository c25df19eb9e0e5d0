namespace Tovlin.Screens.Work;

/// <content>
/// The animation after the player has taken a job: the tick moves on, the old job is marked as done, and the next one appears.
/// </content>
public sealed partial class WorkScreenService
{
    public void ReFillOnAccept() => ShowPromotion().Forget("showing a promotion");

    /// <summary>
    /// Shows the banner for a new job, because the page covers the hero. It closes after a few seconds, or when he has finished speaking.
    /// Nothing waits for it.
    /// </summary>
    public void Celebrate(WorkPropertyPrototype work, Task speech)
    {
        if (IsViewActive && !FtueEnabled)
            (IsTopOfChapter(work) ? _view.Feast : _view.Promotion).Show(work, _context, speech).Forget("celebrating a new job");
    }

    private bool IsTopOfChapter(WorkPropertyPrototype work) => JobsOf(work.Category).Max(job => job.Level) == work.Level;

    private async Task ShowPromotion()
    {
        await Flow.Delay(400);
        if (!IsViewActive)
            return;
        var (previous, current) = (CardOf(Work.Level - 1), CardOf(Work.Level));
        if (previous is not null && current is not null)
            await MoveMark(previous, current);
        if (!IsViewActive)
            return;
        if (RowOf(Work.Level - 1) is { } done)
            FillCard(done);
        if (RowOf(Work.Level) is { } taken)
        {
            FillCard(taken);
            FillArt(taken, Tools.SetSpriteImmediate);
        }

        await OpenNext();
        if (IsViewActive)
            ReFill();
    }

    /// <summary>Moves the tick of the present job from the old card to the new one.</summary>
    private async Task MoveMark(WorkScreenNodeView previous, WorkScreenNodeView current)
    {
        var mark = current.Check.Placement;
        var home = mark.LocalPosition;
        current.Button.Object.SetActive(false);
        previous.Check.SetActive(false);
        current.Check.SetActive(true);
        mark.Position = previous.Check.Placement.Position;
        mark.MoveLocalTo(home, 0.5f, Ease.InOutSine);
        await mark.ScaleTo(1.14f, 0.25f).ThereAndBack().Ended;
        if (!previous.Exists() || !current.Exists())
            return;
        MarkAsDone(previous);
        current.FadeImage.FadeTo(0, 0.4f, Ease.Linear).After(0.6);
        await current.Placement.ScaleTo(1.04f, 0.4f).After(0.6).ThereAndBack().Ended;
    }

    private void MarkAsDone(WorkScreenNodeView card)
    {
        card.Card.Look = CardLook.Done;
        card.TimeTextContainer.SetActive(false);
        card.Completed.Object.SetActive(true);
        card.Completed.Alpha = 0;
        card.Completed.FadeTo(1, 0.4f, Ease.Linear);
        card.Completed.Placement.LocalScale = new(2, 2, 1);
        card.Completed.Placement.ScaleTo(1, 0.6f, Ease.OutBack);
        _api.PlaySound("Process", 0.6f);
    }

    /// <summary>Reveals the job after the new one. After the last job of a chapter, it refreshes a car instead.</summary>
    private async Task OpenNext()
    {
        if (RowOf(Work.Level + 1) is not { WorkView: { IsDestroyed: false } card } next)
        {
            if (_dataList.Find(row => row.GarageView.Exists()) is { } garage)
                FillGarage(garage);
            return;
        }

        await card.FadeContent.FadeTo(0, 0.2f, Ease.Linear).After(0.2).Ended;
        if (!IsViewActive || next.WorkView != card)
            return;
        FillCard(next);
        FillArt(next, Tools.SetSprite);
        card.FadeContent.Alpha = 0;
        await card.FadeContent.FadeTo(1, 0.4f, Ease.Linear).After(0.4).Ended;
    }
}
