namespace Tovlin.App;

/// <summary>A part of the game that is kept in <c>Services.List</c> for as long as the game runs.</summary>
public interface IService;

/// <summary>Coordinates one area of the game for the other features.</summary>
public interface IHub
{
    void Init(Context context);
}
