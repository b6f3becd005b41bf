using GameMessages;

namespace Game;

/// <summary>Sends the waiting lines across the screen: at any height for a spectator, along its lower edge for a player.</summary>
public class InGameBulletScreenArea : Component
{
    public SceneObject m_InGameBulletSreenItem;
    public float m_ShowTimeInterval = 2;

    /// <summary>The least distance to a line that is still coming in.</summary>
    public float m_TextHeight = 50;
    public int m_MaxTryPosYCount = 10;

    public void Clear() => Owner.DestroyChildren();

    protected override void OnStart() => this.Every(0, m_ShowTimeInterval, ShowMsg);

    void ShowMsg()
    {
        if (InGameSceneMP.Inst is { IsGameOver: true })
        {
            this.Cancel(ShowMsg);
            return;
        }
        string line = Owner.Get<BulletData>()!.DequeueWords();
        if (line == "" || !Owner.Active) return;
        float y = GameRuntimeMP.WitnessMode ? FindPosY() : 0;
        SceneObject row = m_InGameBulletSreenItem.Copy(Owner);
        row.AnchoredPosition = new Vector2(Owner.Size.X, y);
        row.GetBelow<Text>()!.Value = line;
    }

    float FindPosY()
    {
        for (int tries = 0; ; tries++)
        {
            float y = Chance.Source.NextSingle() * Owner.Size.Y;
            if (tries == m_MaxTryPosYCount || TryPosY(y)) return y;
        }
    }

    bool TryPosY(float y) => !Owner.Children.Any(row => row.AnchoredPosition.X + row.Size.X >= Owner.Size.X
        && Math.Abs(row.AnchoredPosition.Y - y) < m_TextHeight);
}

/// <summary>A line that runs to the left until it is out of sight.</summary>
public class InGameBulletSreenItem : Component
{
    public float m_Speed = 500;

    protected override void OnFrame()
    {
        if (Owner.AnchoredPosition.X + Owner.Size.X < 0) Owner.Destroy();
        else Owner.AnchoredPosition -= new Vector2(m_Speed * Clock.Delta, 0);
    }
}

/// <summary>Switches the bullet screen on and off.</summary>
public class InGameBulletScreenStatusButton : Component
{
    /// <summary>Each names what a press does.</summary>
    public Text m_BulletScreenOnText, m_BulletScreenOffText;

    public void OnBulletScreenSwitchChange()
    {
        bool on = GameSettings.Inst.BulletScreenStatus = !GameSettings.Inst.BulletScreenStatus;
        GameSettings.Inst.SavePlayerSettings();
        UpdateSettings();
        GameNetManager.Inst?.Send(new CmdShieldBulletScreen { shield = !on });
        UILobby.Current?.ShowTips(on ? Localization.BulletScreenOn : Localization.BulletScreenOff);
    }

    protected override void OnStart()
    {
        GameSettings.Inst.OnBulletScreenChanged.Add(UpdateSettings, this);
        UpdateSettings();
    }

    void UpdateSettings()
    {
        m_BulletScreenOnText.Owner.SetActive(!GameSettings.Inst.BulletScreenStatus);
        m_BulletScreenOffText.Owner.SetActive(GameSettings.Inst.BulletScreenStatus);
    }
}
