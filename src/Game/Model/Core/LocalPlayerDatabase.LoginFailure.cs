using GameMessages;
using PlatformID = GameMessages.PlatformID;

namespace Game;

public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnLoginInfoChanged = StoreData.Reset;

    /// <summary>Remembers who was logged in before a login began, and brings that player back when it fails.</summary>
    public sealed class LoginFailureWrapper
    {
        [OutlivesLogin] static LoginFailureWrapper? s_Unfinished;

        public readonly PlatformID LoginPlatformIDPre;
        public readonly PlatformResponseLogin? PlatformLoginInfoPre;
        public readonly HttpResponseLogin? LoginInfoPre;
        public readonly HttpResponsePlayerInfo? PlayerInfoPre;
        public readonly HttpResponseSettings? SettingsPre;
        public readonly VoidCallback? onFailure;

        public LoginFailureWrapper(VoidCallback? onFailure)
        {
            this.onFailure = onFailure;
            // A login that took the place of another brings back whoever was there before both.
            if (s_Unfinished is { } first)
                (LoginPlatformIDPre, PlatformLoginInfoPre, LoginInfoPre, PlayerInfoPre, SettingsPre) =
                    (first.LoginPlatformIDPre, first.PlatformLoginInfoPre, first.LoginInfoPre, first.PlayerInfoPre, first.SettingsPre);
            else
                (LoginPlatformIDPre, PlatformLoginInfoPre, LoginInfoPre, PlayerInfoPre, SettingsPre) =
                    (LoginPlatformID, PlatformLoginInfo, LoginInfo, PlayerInfo, Settings);
            s_Unfinished = this;
        }

        /// <summary>The login succeeded.</summary>
        public void Forget() => s_Unfinished = null;

        public void OnFailure()
        {
            Forget();
            (LoginPlatformID, PlatformLoginInfo, LoginInfo, PlayerInfo, Settings) =
                (LoginPlatformIDPre, PlatformLoginInfoPre, LoginInfoPre, PlayerInfoPre, SettingsPre);
            OnLoginInfoChanged.Raise();
            OnPlayerInfoChanged.Raise();
            onFailure?.Invoke();
        }

        public static implicit operator VoidCallback(LoginFailureWrapper wrapper) => wrapper.OnFailure;
    }
}
