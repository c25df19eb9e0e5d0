using System.Text;

namespace Tovlin.Device.Server;

/// <summary>The address of the game server, and the game's credential there. Without an address nothing is sent.</summary>
public sealed class ServerSetting
{
    public ServerSetting(string url, string login, string password, string secretKey)
        : this(url, Convert.ToBase64String(Encoding.Latin1.GetBytes($"{login}:{password}")), secretKey, EncodingType.None) =>
        (Login, Password) = (login, password);

    /// <summary>Takes a credential that is already in Base64.</summary>
    public ServerSetting(string url, string credential, string secretKey, EncodingType acceptEncoding) =>
        (Url, Authorization, SecretKey, AcceptEncoding) = (url, "Basic " + credential, secretKey, acceptEncoding);

    public enum EncodingType
    {
        None = 0,
        Gzip = 1,
    }

    /// <summary>The setting in the configuration file "GameServer".</summary>
    public static ServerSetting Default
    {
        get
        {
            var config = World.Current.Resources.Config<GameServer>(nameof(GameServer)) ?? new();
            return new(config.Url, "", "", config.SecretKey);
        }
    }

    public string Login { get; } = "";

    public string Password { get; } = "";

    public string SecretKey { get; }

    public string Url { get; }

    /// <summary>The whole value of the header "Authorization".</summary>
    public string Authorization { get; }

    public EncodingType AcceptEncoding { get; }

    private sealed class GameServer
    {
        public string Url { get; set; } = "";

        public string SecretKey { get; set; } = "";
    }
}
