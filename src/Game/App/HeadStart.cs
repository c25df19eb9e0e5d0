namespace Tovlin.App;

/// <summary>
/// Prepares what the start-up needs on other cores, while the program opens its window: the classes that views name, and saving and reading
/// a life. It only saves time; the game starts without it, too.
/// </summary>
public static class HeadStart
{
    public static void Begin()
    {
        Flow.OnWorker(static () => ViewLibrary.Learn(typeof(HeadStart).Assembly)).Forget("preparing to build views");
        Flow.OnWorker(static () => SaveService.DeserializeObject<PersistentData>(SaveService.SerializeObject(new PersistentData())))
            .Forget("preparing to read saves");
    }
}
