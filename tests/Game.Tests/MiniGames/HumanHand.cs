using System.Numerics;

namespace Tovlin.Game.Tests.MiniGames;

/// <summary>
/// Plays a short game like a player who has understood it. A tap comes a quarter of a second after the decision, with a standard
/// deviation of 50 ms, and the player allows for only a part of that delay.
/// </summary>
internal sealed class HumanHand(World world, int seed)
{
    private const float Frame = 1f / 60;
    private const float Reaction = 0.25f;
    private const float Jitter = 0.05f;

    /// <summary>The seconds that it takes to find a thing among others and to move the pointer there.</summary>
    private const float Search = 0.5f;

    private readonly Chance _chance = new(seed);

    /// <summary>The seconds by which the player looks ahead of a moving thing. With some seeds, this is very little.</summary>
    private readonly float _foresight = 0.03f + seed % 5 * 0.04f;
    private Vector2 _lastSeen;

    /// <summary>The points that are missing for the wanted sum. If no sum is wanted, this is 3, the best cell of the track.</summary>
    public static int Missing(ScoreTrackView track) => track.Score.Text.Split(' ') switch
    {
        [var a, var sign, var b, "=", var score] => int.Parse(a) + int.Parse(sign + b) - int.Parse(score),
        _ => 3,
    };

    public bool Wins(Task<bool> result)
    {
        for (var end = Time.Elapsed + 60; !result.IsCompleted && Time.Elapsed < end;)
        {
            world.Step(Frame);
            if (world.Root.GetInChildren<SubGameView>() is not { } view || Decide(view) is not { } place)
                continue;
            var isSearching = view is SubGameCleanWindowView;
            world.Run(Reaction + TimingError() + (isSearching ? Search : 0), Frame);
            world.Input.ReportDown(place);
            world.Input.ReportUp(place);
            world.Run(view is SliderTrackView ? 0.3 : 2 * Frame, Frame);
            _lastSeen = default;
        }

        return result.IsCompleted && result.Result;
    }

    /// <summary>A random error in the time of a tap. The sum of three even draws is close to a normal distribution.</summary>
    private float TimingError() => Enumerable.Range(0, 3).Sum(_ => _chance.Between(-Jitter, Jitter));

    private Vector2? Decide(SubGameView view)
    {
        if (view is SubGameCleanWindowView { TapToStartButton.Object.IsActive: false } room)
            return room.Views.Find(tile => tile.Image.Object.IsActive && tile.Image.Sprite == room.Target.Sprite)?.Placement.CanvasPosition;
        var isNow = view switch
        {
            { ResultCanvasGroup.Alpha: > 0 } or SubGameSlider2WindowView { Slider.Value: 0 } => true,
            SubGameSliderWindowView slider => IsComing(slider, cell => cell.Win),
            SubGameSlider2WindowView crowd => IsComing(crowd, cell => cell.Text!.Text is "+2" or "+3"),
            ScoreTrackView sum => IsComing(sum, cell => int.Parse(cell.Text!.Text) == Math.Clamp(Missing(sum), -3, 3)),
            SubGameFlapperWindowView sky => sky.TapToStart.Alpha == 1 || Predict(sky.Pin.CanvasPosition - sky.Bounds.CanvasPosition)?.Y < 0,
            _ => true,
        };
        return isNow ? Vector2.Zero : null;
    }

    /// <summary>Whether the pin is about to enter a wanted cell. A cell that it has already entered doesn't count.</summary>
    private bool IsComing(SliderTrackView track, Func<SubGameSliderCellView, bool> isWanted)
    {
        var pin = track.Pin.CanvasPosition;
        return Predict(pin) is { } soon && track.Cells.Where(isWanted).Any(cell => Holds(cell, soon) && !Holds(cell, pin));

        static bool Holds(Component cell, Vector2 place) => Math.Abs(place.X - cell.Placement.CanvasPosition.X) < cell.Placement.Width / 2;
    }

    /// <summary>Where the player expects a moving thing to be soon. Null at the first look, which doesn't show its speed.</summary>
    private Vector2? Predict(Vector2 now)
    {
        (var before, _lastSeen) = (_lastSeen, now);
        return before == default ? null : now + (now - before) * (_foresight / Frame);
    }
}
