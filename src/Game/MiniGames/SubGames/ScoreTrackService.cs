namespace Tovlin.MiniGames.SubGames;

/// <summary>A cell of the track, and the points that it adds or takes away.</summary>
public sealed record CellEntity2(Placement Transform, int Score);

/// <summary>The common part of the two games in which each stop of the pin adds a cell's points to a score.</summary>
public abstract class ScoreTrackService<TView>(Context context, GameApi api, UiService ui) : SubGameScreenService<TView>(context, api, ui)
    where TView : ScoreTrackView
{
    protected readonly Sweep _sweep = new();

    /// <summary>The seconds that are left.</summary>
    protected float _timer;

    /// <summary>Whether the time is running.</summary>
    protected bool _go;
    protected int _targetScore;

    /// <summary>
    /// The text key of the window's title. Several stories use the same game and give it different titles; if empty, the view's own title
    /// stays.
    /// </summary>
    protected string _title = "";

    private readonly List<CellEntity2> _cells = [];

    private static ReadOnlySpan<int> CellValues => [-1, 2, -2, 3, -3, 1];

    protected abstract string ScoreText(int score);

    protected void Reset(float seconds)
    {
        (_timer, _go, _view.Slider.Value) = (seconds, false, 0);
        _view.HideResult();
        if (_title.Length > 0)
            _view.Titile.Text = Text(_title);
        _view.FxPlus1.Alpha = _view.FxMinus1.Alpha = 0;
        _view.Timer.Text = TimeText(_timer);
        _view.Score.Text = ScoreText(0);
        _cells.Clear();
        foreach (var (index, cell) in _view.Cells.Index())
        {
            cell.Text?.Text = TextValue(CellValues[index]);
            _cells.Add(new(cell.Placement, CellValues[index]));
        }
    }

    protected override void Update(float seconds)
    {
        _sweep.Update(seconds);
        if (!_go)
            return;
        _timer = Math.Max(_timer - seconds, 0);
        _go = _timer > 0;
        _view.Timer.Text = TimeText(_timer);
    }

    /// <summary>Stops the pin, and shows and returns the points of the cell below it.</summary>
    protected int Stop(float rise)
    {
        _sweep.StopSlide();
        var (cell, value) = _cells[_view.IndexUnderPin];
        cell.PunchScale(0.12f, 0.2f, 1, 0.1f);
        PlayStop(value > 0);
        FxText(value, rise);
        return value;
    }

    protected void UpdateScore(int score, float delay) => Tween.Later(delay, () => _view.Score.Text = ScoreText(score)).BoundTo(_view);

    /// <summary>Lets the points rise where the pin has stopped. They stay there when it moves on.</summary>
    private void FxText(int value, float rise)
    {
        var points = value >= 1 ? _view.FxPlus1 : _view.FxMinus1;
        points.Placement.Position = points.Placement.Position with { X = _view.Pin.Position.X };
        FloatValue(points, value, rise, (0.1f, 0.4f, 0.4f, 0.3f));
    }
}
