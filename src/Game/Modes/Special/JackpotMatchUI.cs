using GameMessages;

namespace Game;

/// <summary>Waits for the other players of a jackpot match. There are no such matches yet.</summary>
[Unbuilt]
public class JackpotMatchUI : Component
{
    public void SetJackpotStartGameResponse(HttpResponseJackpotStartGame response) { }
    public void RequestJackpotStartGame(VoidCallback? onFailure) => onFailure?.Invoke();
    public void OnGoBack() => UILobby.Current?.GoBack();
}
