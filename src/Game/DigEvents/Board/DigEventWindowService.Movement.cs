using System.Numerics;

namespace Tovlin.DigEvents.Board;

/// <content>Moves the board: when the diver goes one row deeper, everything else moves up by one row.</content>
public sealed partial class DigEventWindowService
{
    private const float StepTime = 0.24f;
    private const float SwimTimePerRow = 0.4f;
    private const float ScrolledAwayY = (Rows + HiddenBufferRows) * Pitch;

    private readonly List<DigEventDepthLabelView> _depthLabels = [];
    private float _diverInitialY;

    /// <summary>Moves everything on the board up by one row, with an animation. Ends with the animation.</summary>
    public Task DoMove()
    {
        _topOffsetRows++;
        foreach (var (row, cells) in _rows.Index())
            cells.ForEach(cell => SlideTo(cell.Placement, YOfRow(row)));

        // The last movement may still lack its last frame. It is completed first, otherwise the labels would drift away from their rows.
        _depthLabels.ForEach(label => label.Placement.CompleteAnimations());
        _view.Surface.CompleteAnimations();
        var others = _activeParticles.Concat<Component>(_depthLabels).Select(other => other.Placement).Concat([_view.Diver, _view.Surface]);
        foreach (var other in others.OfType<Placement>())
            SlideTo(other, other.AnchoredPosition.Y + Pitch);
        _view.Water.ColorTo(_view.WaterAt(Depth), StepTime);
        return Flow.Delay(StepTime * 1000);
    }

    /// <summary>Moves the rows up by one without an animation.</summary>
    public void Move()
    {
        _rows.ForEach(row => row.ForEach(cell => cell.Placement.AnchoredPosition += new Vector2(0, Pitch)));
        _topOffsetRows++;
    }

    /// <summary>Removes the top row, which has moved out of sight.</summary>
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

    /// <summary>Updates the bars between the rewards for depth.</summary>
    public void UpdateDepthRewardsProgress() => _depthProgressManager?.UpdateProgress(Depth);

    /// <summary>Makes the reward for the present depth ready to be claimed.</summary>
    public void UpdateDepthRewardsStatus() => _depthProgressManager?.UpdateDepthRewardsStatus(Depth);

    /// <summary>Lets the diver swim back down to his usual height. <see cref="DoMove"/> moves him up together with the rows.</summary>
    public void ReturnDiver()
    {
        if (_view.Diver is not { } diver)
            return;
        diver.StopAnimations();
        diver.MoveY(_diverInitialY, Math.Abs(diver.AnchoredPosition.Y - _diverInitialY) / Pitch * SwimTimePerRow, Ease.OutFlash);
    }

    private static void SlideTo(Placement what, float y)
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
