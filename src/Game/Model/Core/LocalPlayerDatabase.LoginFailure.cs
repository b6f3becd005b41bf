/*
 * Takes a snapshot of the login state when constructed and ends in one of two ways: Forget drops
 * it after a success, OnFailure writes it back, tells the listeners and calls the caller. The
 * static s_Unfinished links logins that overlap, so a later one inherits the snapshot of the
 * first.
 */
using GameMessages;
using PlatformID = GameMessages.PlatformID;

namespace Game;

public static partial class LocalPlayerDatabase
{
    /// <summary>Remembers who was logged in before a login began, and brings that player back when it fails.</summary>
    public sealed class LoginFailureWrapper
    {
        /// <summary>
        /// The newest wrapper whose login has neither succeeded nor failed, or null.
        /// </summary>
        [OutlivesLogin] static LoginFailureWrapper? s_Unfinished;

        public readonly PlatformID LoginPlatformIDPre;
        public readonly PlatformResponseLogin? PlatformLoginInfoPre;
        /// <summary>
        /// This and PlayerInfoPre are references, so a field changed inside such an object during
        /// the login stays changed after a failure.
        /// </summary>
        public readonly HttpResponseLogin? LoginInfoPre;
        public readonly HttpResponsePlayerInfo? PlayerInfoPre;
        public readonly HttpResponseSettings? SettingsPre;
        public readonly VoidCallback? onFailure;

        public LoginFailureWrapper(VoidCallback? onFailure)
        {
            this.onFailure = onFailure;
            // A login that took the place of another brings back whoever was there before both.
            LoginFailureWrapper? first = s_Unfinished;
            // Say A is logged in, B starts and C replaces it. The properties may hold parts of B
            // by now, so C copies A's values from B's wrapper.
            LoginPlatformIDPre = first == null ? LoginPlatformID : first.LoginPlatformIDPre;
            PlatformLoginInfoPre = first == null ? PlatformLoginInfo : first.PlatformLoginInfoPre;
            LoginInfoPre = first == null ? LoginInfo : first.LoginInfoPre;
            PlayerInfoPre = first == null ? PlayerInfo : first.PlayerInfoPre;
            SettingsPre = first == null ? Settings : first.SettingsPre;
            s_Unfinished = this;
        }

        /// <summary>The login succeeded.</summary>
        public void Forget() => s_Unfinished = null;

        public void OnFailure()
        {
            // Comes before the callback, so that a login started from there takes a fresh snapshot
            // of the restored player.
            Forget();
            LoginPlatformID = LoginPlatformIDPre;
            PlatformLoginInfo = PlatformLoginInfoPre;
            LoginInfo = LoginInfoPre;
            PlayerInfo = PlayerInfoPre;
            Settings = SettingsPre;
            // Raised once all five values are back, so listeners don't see a mixture of two
            // players.
            OnLoginInfoChanged.Raise();
            OnPlayerInfoChanged.Raise();
            onFailure?.Invoke();
        }

        public static implicit operator VoidCallback(LoginFailureWrapper wrapper) => wrapper.OnFailure;
    }
}
