/*
 * Shows m_Tips while the pieces in ExchangePieceUI.Exchangeable add up to more than 500, counted
 * when enabled and after each player or store change; exactly 500 hides it.
 */
namespace Game;

/// <summary>Points to the exchange while many pieces wait for it.</summary>
public class CheckExchangePiece : Component
{
    const int c_Many = 500;

    public SceneObject m_Tips;

    public void Check() => m_Tips.SetActive(ExchangePieceUI.Exchangeable.Sum(static held => held.pieceNum) > c_Many);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, Check);
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnStoreInfoChanged, Check);
        Check();
    }
}
