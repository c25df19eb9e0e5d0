/*
 * Starts the reels on a row of symbols that is already decided and counts them as they stop. Spin
 * gives each column a fresh sound callback and OnReelStopped; the last stop silences the spin and
 * publishes the row through OnFinishSpin. Prepare must run before Spin, because it supplies the
 * api for sounds and haptics.
 */
using R3;

namespace Tovlin.MiniGames.Slots;

/// <summary>Spins all reels together and plays their sounds.</summary>
public sealed class SlotsMain : ReactiveBehavior
{
    private const int LastReel = 2;

    public List<SlotData> PredictedResult = [];
    public AudioTool AudioTool = null!;

    [Wired]
    private List<SlotColumnV3> _columns = [];

    private GameApi _api = null!;
    private int _stopped;

    /// <summary>Fires when all reels have stopped.</summary>
    public Subject<(bool IsPredicted, List<SlotData> Symbols)> OnFinishSpin { get; } = new();

    public void Prepare(GameApi api)
    {
        _api = api;
        _columns.ForEach(column => column.Prepare());
    }

    public void Spin(List<SlotData> symbols, bool isWin)
    {
        Closing();
        (_stopped, PredictedResult) = (0, symbols);
        _api.Audio.PlaySlotsSpin(AudioTool);
        // Needs at least two symbols. Two equal ones are enough for the long last spin, even if
        // the third then differs.
        var isPromising = symbols[0].ID == symbols[1].ID;
        foreach (var (index, column) in _columns.Index())
        {
            column.OnProgressChanged = SoundsOf(index);
            column.Spin(symbols[index].SheetIndex, isPromising && index == _columns.Count - 1, isWin, OnReelStopped);
        }
    }

    public void FastFinish() => _columns.ForEach(column => column.ForceFinish());

    public void Closing()
    {
        AudioTool.Source.StopAnimations();
        AudioTool.Stop();
    }

    private Action<float, float> SoundsOf(int reel)
    {
        // These flags live for one reel and one spin. Only the last reel starts with false here,
        // so it alone slows the shared sound.
        var (hasClicked, isWindingDown) = (false, reel != LastReel);
        return (progress, fullTime) =>
        {
            // In a spin of 1.8 seconds, the click comes once progress passes about 0.72.
            var remaining = (1 - progress) * fullTime;
            if (!isWindingDown && remaining < 1)
            {
                isWindingDown = true;
                AudioTool.SlowDown(0.1f, 0.9f, 0);
            }

            if (hasClicked || remaining >= 0.5f)
                return;
            hasClicked = true;
            _api.Audio.PlaySlotsStop(reel);
            _api.PlayHaptic(HapticType.Light);
        };
    }

    private void OnReelStopped()
    {
        if (++_stopped < _columns.Count)
            return;
        Closing();
        OnFinishSpin.OnNext((true, PredictedResult));
    }
}
