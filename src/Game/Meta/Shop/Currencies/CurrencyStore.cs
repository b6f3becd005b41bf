using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells one currency. What was bought is shown, then flies to the balance, which counts up.</summary>
public abstract class CurrencyStore : Component
{
    const float c_TipSeconds = 2;

    public GoodsItem m_GoodsItemPrefab;
    public SceneObject m_Container, m_FlyEffect;
    public UINumberGrow m_Balance;
    public Text m_Gained;
    public AudioItem m_Audio;
    public float m_MoveDuration = 1;

    /// <summary>What was bought and the balance doesn't show yet.</summary>
    int m_Amount;

    protected List<GoodsItem> Cells { get; private set; } = [];

    /// <summary>In the tables of goods and of items.</summary>
    protected abstract (int StoreType, int ItemID) Sold { get; }
    protected abstract long Owned { get; }

    public abstract void Buy(GoodsInfo goods);

    protected override void OnEnabled()
    {
        Cells = m_Container.Fill(m_GoodsItemPrefab, LocalResources.GoodsTable.Where(row => row.StoreType == Sold.StoreType).Index(),
            (cell, row) => cell.SetInfo(row.Item, row.Index, this));
        m_Balance.SetNumber(Owned);
        HideTips();
        this.WhileShown().Listen(ref OnPlayerInfoChanged, ShowBalance);
    }

    /// <summary>The store may be gone by now; the player is told all the same.</summary>
    protected void ShowGain(int amount)
    {
        if (amount <= 0) return;
        m_Amount = amount;
        CommonRewardPopupUI.Show(null, Fly)?.AddDropItem(Sold.ItemID, amount);
    }

    void Fly()
    {
        RefreshAssetsInfo();
        if (!this.Alive() || !Owner.Active) return;
        SceneObject flight = m_FlyEffect.Copy(m_Balance.Owner);
        flight.Position = m_Container.Position;
        flight.MoveTo(default, m_MoveDuration).Ease(Ease.InOutCubic);
        flight.ScaleTo(0, .5f).Delay(m_MoveDuration);
        SoundManager.PlayOnce(m_Audio);
    }

    void ShowBalance()
    {
        m_Balance.GrowTo(Owned);
        if (m_Amount == 0) return;
        m_Gained.Value = "+" + StringUtility.FormatAmount(m_Amount);
        m_Gained.Owner.SetActive(true);
        m_Amount = 0;
        this.WhileShown().After(c_TipSeconds, HideTips);
    }

    void HideTips() => m_Gained.Owner.SetActive(false);
}
