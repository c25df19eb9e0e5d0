using System.Numerics;

namespace Tovlin.DigEvents.Board;

// The step down: everything on the board moves up by a row.
public sealed partial class DigEventWindowService
{
    private const float StepTime = 0.24f;
    private const float SwimTimePerRow = 0.4f;
    private const float ScrolledAwayY = (Rows + HiddenBufferRows) * Pitch;

    private readonly List<DigEventDepthLabelView> _depthLabels = [];
    private float _diverInitialY;

    public Task DoMove()
    {
        _topOffsetRows++;
        foreach (var (row, cells) in _rows.Index())
            cells.ForEach(cell => Lift(cell.Placement, YOfRow(row)));

        // A label must stay beside its row, also when the step before is a frame short of its end.
        _depthLabels.ForEach(label => label.Placement.CompleteAnimations());
        _view.Surface.CompleteAnimations();
        var riders = _activeParticles.Concat<Component>(_depthLabels).Select(rider => rider.Placement).Concat([_view.Diver, _view.Surface]);
        foreach (var rider in riders.OfType<Placement>())
            Lift(rider, rider.AnchoredPosition.Y + Pitch);
        _view.Water.ColorTo(_view.WaterAt(Depth), StepTime);
        return Flow.Delay(StepTime * 1000);
    }

    /// <summary>The same shift of the rows, at once.</summary>
    public void Move()
    {
        _rows.ForEach(row => row.ForEach(cell => cell.Placement.AnchoredPosition += new Vector2(0, Pitch)));
        _topOffsetRows++;
    }

    public void ReleaseFirstRow()
    {
        if (_rows is not [var first, ..])
            return;
        _rows.RemoveAt(0);
        _topOffsetRows--;
        _digEventDynamic.StartChestRewardIndex += first.Count(cell => cell.Type == DigCodes.Chest);
        first.ForEach(cell => _digEventDynamic.ChestHits.Remove(cell.Place!.Value));
        ReturnRowToPool(first);
        RemoveOldDepthLabels();
        ShiftMarkersUp();
    }

    public void DoUpdateDepthText()
    {
        var depth = $"{Depth}";
        DigEventResourceView.Bump(_view.DepthText, () => depth);
        DigEventResourceView.Bump(_view.DepthText2, () => depth);
    }

    public void UpdateDepthRewardsProgress() => _depthProgressManager?.UpdateProgress(Depth);

    public void UpdateDepthRewardsStatus() => _depthProgressManager?.UpdateDepthRewardsStatus(Depth);

    /// <summary>The steps have carried him up with the rows; he swims after the player.</summary>
    public void ReturnDiver()
    {
        if (_view.Diver is not { } diver)
            return;
        diver.StopAnimations();
        diver.MoveY(_diverInitialY, Math.Abs(diver.AnchoredPosition.Y - _diverInitialY) / Pitch * SwimTimePerRow, Ease.OutFlash);
    }

    private static void Lift(Placement what, float y)
    {
        what.StopAnimations();
        what.MoveY(y, StepTime, Ease.Linear);
    }

    private void CreateDepthLabel(int depth, float yPosition)
    {
        var label = _view.World.Views.Copy(_view.DepthLabel, _view.DepthLabelsContainer.Object);
        label.Label.Text = $"{depth}";
        label.Placement.AnchoredPosition = new(0, yPosition);
        label.Object.SetActive(true);
        _depthLabels.Add(label);
    }

    private void RemoveOldDepthLabels()
    {
        foreach (var label in _depthLabels.Where(label => label.Placement.AnchoredPosition.Y > ScrolledAwayY))
            label.Object.Destroy();
        _depthLabels.RemoveAll(label => !label.Exists());
    }
}
