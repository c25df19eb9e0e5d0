namespace Tovlin.Tutorials;

[Pending("the first steps of a new player")]
public sealed class FtueHub(PersonaHub personaHub) : PendingHub(personaHub)
{
    public bool HaveState(int state) => state >= 0;

    public void OnFtueCompleted() { }

    public Task PrepareFtue() => Task.CompletedTask;

    public Task Run() => Task.CompletedTask;

    public bool IsOnMainScreen() => true;

    public void Skip() { }

    public void FingerOnGoal() { }

    public void UnlockFtue(string name) => _ = name;

    public Task WaitMainScreen() => Task.CompletedTask;
}
