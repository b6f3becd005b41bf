using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sends a line of the spectator's own across the screen: it is looked through, paid for, and then told to the match.</summary>
public class InGameCustomWordsPanel : Component
{
    /// <summary>Seconds in which the key that sent a line doesn't begin the next.</summary>
    const float c_ReturnPause = .5f;

    public InputField m_CustomWords;
    public Text m_PlaceHolderText;
    public SceneObject m_CoinCost;
    public CustomWordsConfirmUI m_CustomWordsConfirmUI;
    public float m_TimeInterval = 5;

    double m_LastTime = double.MinValue, m_SubmitTime = double.MinValue;

    public static int Price => Settings?.wordsCostCoin ?? 0;

    static bool ClickKeyEnter =>
        (Input.Held(Key.Return) || Input.Held(Key.PadEnter)) && !Input.Held(Key.LeftAlt) && !Input.Held(Key.RightAlt);

    /// <summary>The field is only submitted by the key.</summary>
    public void OnSubmit()
    {
        OnClickSendWords();
        m_SubmitTime = Clock.Time;
    }

    public void OnClickSendWords()
    {
        string? refusal = InGameWordsPanel.WhyMuted(m_LastTime, m_TimeInterval)
            ?? (string.IsNullOrWhiteSpace(m_CustomWords.Value) ? Localization.BulletScreenEmpty
                : (PlayerInfo?.gold ?? 0) < Price ? StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.Coin) : null);
        if (refusal != null) UILobby.Current?.ShowTips(refusal);
        else if (CustomWordsConfirmUI.IsCustomWordsAutoConfirm()) SendWords();
        else UILobby.Show<CustomWordsConfirmUI>(m_CustomWordsConfirmUI.Owner)?.OnConfirmed = SendWords;
    }

    protected override void OnStart() => m_PlaceHolderText.Value = StringUtility.Format(Localization.CustomWordsCostFormat, Price);

    protected override void OnFrame()
    {
        // Behind the results nobody writes.
        if (InGameScene.Inst is { IsGameOver: true }) m_CustomWords.Blur();
        else if (ClickKeyEnter && InputField.Current == null && Clock.Time - m_SubmitTime > c_ReturnPause && UILobby.Current?.CurrentPopup() == null)
            m_CustomWords.Focus();
    }

    void SendWords()
    {
        m_LastTime = Clock.Time;
        CheckText(TextType.BULLET_WORD, false, m_CustomWords.Value, accepted => SendCustomWords(() => OnPaid(accepted.data)));
    }

    void OnPaid(string words)
    {
        this.ShowPaid(m_CoinCost, Owner, Price);
        UILobby.Current?.ShowTips(StringUtility.AsText(words));
        m_CustomWords.Value = "";
        GameNetManager.Inst?.Send(new CmdSendCustomWords { words = words });
    }
}

/// <summary>Names the price of a line before it is sent, until the player no longer wants to be asked.</summary>
public class CustomWordsConfirmUI : SmallPriceQuestion
{
    const string c_AutoConfirm = "CustomWordsAutoConfirm";

    protected override string SettingKey => c_AutoConfirm;
    protected override string Question => StringUtility.Format(Localization.CustomWordsConfirmFormat, InGameCustomWordsPanel.Price);

    public static bool IsCustomWordsAutoConfirm() => Store.Get(c_AutoConfirm, 0) != 0;
}
