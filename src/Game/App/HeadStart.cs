namespace Tovlin.App;

/// <summary>
/// Uses other cores, while the program opens its window, to prepare what the start-up needs: the classes that views name, and saving and
/// reading a life. This only saves time; the game starts without it, too.
/// </summary>
public static class HeadStart
{
    public static void Begin()
    {
        Flow.OnWorker(static () => ViewLibrary.Learn(typeof(HeadStart).Assembly)).Forget("reading the view classes in advance");
        Flow.OnWorker(static () => SaveService.DeserializeObject<PersistentData>(SaveService.SerializeObject(new PersistentData())))
            .Forget("reading the save classes in advance");
    }
}
