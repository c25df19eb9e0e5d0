namespace Tovlin.App;

/// <summary>Something that lives in the registry for as long as the game runs.</summary>
public interface IService;

/// <summary>Coordinates one area of the game for the other features.</summary>
public interface IHub
{
    void Init(Context context);
}
