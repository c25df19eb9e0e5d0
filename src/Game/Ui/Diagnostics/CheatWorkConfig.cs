namespace Tovlin.Ui.Diagnostics;

/// <summary>For testers: states in the middle of a career, by name.</summary>
public sealed class CheatWorkConfig
{
    public SerializableDictionary<string, CheatWorkData> Datas = [];
}

public sealed class CheatWorkData
{
    public string WorkId = "";
    public int GoalsLevel;
    public int Business;
    public int BusinessLevel;
    public bool HaveManager;
    public int ManagerForBusinessLevel;
    public int Balance;
    public int Age;
    public int AgeFine;
}
