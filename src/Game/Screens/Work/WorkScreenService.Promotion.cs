namespace Tovlin.Screens.Work;

/// <content>What the player sees when he has taken a job: the mark moves on, the old job is stamped, the next one opens.</content>
public sealed partial class WorkScreenService
{
    public void ReFillOnAccept() => ShowPromotion().Forget("showing the way to a new job");

    /// <summary>The page covers the hero, so he comes up on it until he has had his say. Nothing waits for him.</summary>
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

    /// <summary>The mark of the present job goes over from one card to the other.</summary>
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
        Stamp(previous);
        current.FadeImage.FadeTo(0, 0.4f, Ease.Linear).After(0.6);
        await current.Placement.ScaleTo(1.04f, 0.4f).After(0.6).ThereAndBack().Ended;
    }

    private void Stamp(WorkScreenNodeView card)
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

    /// <summary>The job after the new one shows its face. After the last job of a chapter it is the turn of its car.</summary>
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
