using System.Threading;

namespace Tovlin.App.Data;

/// <summary>The stage of the current life.</summary>
public enum LifeStage
{
    /// <summary>The life is complete, but its time doesn't pass: it has just been loaded, or the game is closing.</summary>
    Still = 0,
    Running,

    /// <summary>The life has ended, and the player sees its farewell.</summary>
    Over,

    /// <summary>The next life is being made. It has no job, home or money yet, so nothing can be saved.</summary>
    Between,
}

/// <summary>Knows whether a life is running. All features ask here.</summary>
public sealed class GameApiDynamicData
{
    private CancellationTokenSource _life = new();

    public LifeStage Stage { get; private set; }

    /// <summary>The game loop goes on while this is true.</summary>
    public bool IsGameCycleActive => Stage == LifeStage.Running;

    /// <summary>
    /// Cancelled when the current life ends. What is due later in a life waits with this token, so that it can't happen in the next one.
    /// </summary>
    public CancellationToken Life => _life.Token;

    public void Run() => Stage = LifeStage.Running;

    /// <summary>Stops a running life because the game is closing. A life that isn't running stays in its stage.</summary>
    public void Stop()
    {
        if (Stage == LifeStage.Running)
            Stage = LifeStage.Still;
    }

    /// <summary>Ends the running life. Returns false if none is running, so each life ends only once.</summary>
    public bool TryEnd()
    {
        if (Stage != LifeStage.Running)
            return false;
        Stage = LifeStage.Over;
        _life.Cancel();
        return true;
    }

    /// <summary>Notes that the next life is being made.</summary>
    public void MakeNext()
    {
        Stage = LifeStage.Between;
        _life = new();
    }

    /// <summary>Notes that the next life is complete: it has its job, home and money.</summary>
    public void HaveNext() => Stage = LifeStage.Still;
}
