/*
 * Keeps a shown level and shown points beside the real ones in State, so that the bar can catch up
 * step by step. AnimateProgress compares the two pairs and either jumps to the real values or lets
 * FillUp build a sequence. The sequence writes the shown values through ShowPoints and NextLevel,
 * and UpdateProgress draws them. UpdateButtons reads the shown level too, so the offered rewards
 * change together with the bar.
 */
namespace Tovlin.Features.Gyms;

/// <content>The animated progress bar of the present level.</content>
public sealed partial class GymWindowService
{
    private const float FullTime = 0.7f;
    private const float LastTime = 0.5f;
    private const int UnknownMaximum = 100;

    // The level and points that the bar shows; the animation brings them up to the real ones.
    private int _currentVisualLevel;
    private int _currentVisualPoints;
    private Sequence? _animationSequence;

    private List<GymLevelPrototype> Levels => _context.StaticData.Gym.List;

    private int GetMaxPoints(int level) => Levels.ByIndexOrDefault(level)?.Points ?? UnknownMaximum;

    private GymLevelPrototype? GetVisualLevelPrototype() => Levels.ByIndexOrLast(_currentVisualLevel);

    private void UpdateProgress()
    {
        if (!_view.Exists())
            return;
        var max = GetMaxPoints(_currentVisualLevel);
        // The top level is tested first, because beyond the table max is only the fallback of 100
        // and would look like a real goal. The next case avoids a division by zero.
        if (_currentVisualLevel >= Levels.Count)
            (_view.Progress.Value, _view.ProgressText.Text) = (1, "MAX");
        else if (max < 1)
            (_view.Progress.Value, _view.ProgressText.Text) = (0, $"{_currentVisualPoints}");
        else
            (_view.Progress.Value, _view.ProgressText.Text) = ((float)_currentVisualPoints / max, $"{_currentVisualPoints}/{max}");
        _view.LevelText.Text = $"{_currentVisualLevel}";
        _view.Wanted.Text = new RequirementTexts(_context).WantedLater(PropertyType.Strength, _currentVisualLevel + 1);
        _view.Wanted.Object.SetActive(_view.Wanted.Text.Length > 0);
        if (GetVisualLevelPrototype() is { } level)
        {
            _view.LevelTitle.Text = Text($"{level.ID.Replace('_', '.')}.title");
            Tools.SetSpriteImmediate(_view.LevelImage, level.ID);
        }

        UpdateButtons();
    }

    /// <summary>Updates the number while the bar is animated.</summary>
    private void ShowPoints(int points)
    {
        _currentVisualPoints = points;
        UpdateTextOnly();
    }

    /// <summary>
    /// Leaves the bar itself alone, because the sequence is sliding it at the same time.
    /// </summary>
    private void UpdateTextOnly()
    {
        if (_view.Exists())
            _view.ProgressText.Text = $"{_currentVisualPoints}/{GetMaxPoints(_currentVisualLevel)}";
    }

    private void AnimateProgress(bool immediate)
    {
        if (!_view.Exists())
            return;
        // FillUp only counts upwards, so a real level below the shown one needs a jump.
        if (immediate || State.Level < _currentVisualLevel)
        {
            _animationSequence?.Kill();
            (_currentVisualLevel, _currentVisualPoints) = (State.Level, State.Points);
            UpdateProgress();
        }
        else if ((_currentVisualLevel, _currentVisualPoints) != (State.Level, State.Points))
        {
            // The new sequence goes on from the shown values that the stopped one had reached.
            _animationSequence?.Kill();
            _animationSequence = FillUp(_view.Progress).BoundTo(_view);
        }
    }

    /// <summary>Fills the bar once for every completed level, then up to the present points.</summary>
    private Sequence FillUp(Slider bar)
    {
        // From level 1 with 30 of 50 points to level 2 with 10 of 80, the number runs from 30 to
        // 50, NextLevel empties the bar, and then it runs from 0 to 10 while the bar slides to
        // 0.125.
        var sequence = new Sequence();
        var points = _currentVisualPoints;
        for (var level = _currentVisualLevel; level < State.Level; level++)
        {
            sequence.Append(Tween.Value(points, GetMaxPoints(level), FullTime, ShowPoints)).Join(bar.SlideTo(1, FullTime)).Call(NextLevel);
            points = 0;
        }

        // With all levels complete there is no row to fill; the closing UpdateProgress then shows
        // MAX.
        if (State.Level < Levels.Count)
        {
            var max = GetMaxPoints(State.Level);
            sequence.Append(Tween.Value(points, State.Points, LastTime, ShowPoints))
                .Join(bar.SlideTo(max < 1 ? 0 : (float)State.Points / max, LastTime));
        }

        return sequence.Call(UpdateProgress);
    }

    private void NextLevel()
    {
        _currentVisualLevel++;
        _currentVisualPoints = 0;
        // Comes before the announcement, which takes its title from the label that is set here.
        UpdateProgress();
        if (GetVisualLevelPrototype() is { } level)
            Tools.SetSpriteImmediate(_view.LevelUp.Picture, level.ID);
        _view.LevelUp.Show(_currentVisualLevel, _view.LevelTitle.Text);
        _api.PlaySound("LevelUp", 0.6f);
    }
}
