/*
 * Writes a block of performance, network and snake figures into m_Text on each frame while it is
 * switched on. The static state drives it: P moves it on through ToggleShow, and OnFrame then
 * hides the panel, writes the four basic lines or lets AppendAll add the rest. Server figures
 * arrive separately through OnDebugStat and wait in m_ServerStat until the full view prints them.
 */
using System.Text;
using GameMessages;

namespace Game;

/// <summary>Figures for developers, where the server's settings allow them. P goes from none to a few to all.</summary>
public class DebugInfoUI : GameNetBehaviour, IHudExample
{
    const int c_Hidden = 0, c_Full = 2;

    /// <summary>The figures that are shown stay from match to match.</summary>
    static int state;

    public Text m_Text;

    readonly StringBuilder sb = new();
    string? m_ServerStat;
    bool m_Example;

    public static bool show => state > c_Hidden;

    string IHudExample.Match => "online";

    /// <summary>
    /// The remainder of 3 makes the steps 0, 1, 2 and then 0 again.
    /// </summary>
    public static void ToggleShow() => state = (state + 1) % (c_Full + 1);

    public override void OnDebugStat(RpcDebugStat msg) => m_ServerStat = msg.stat;

    public void UpdateText(string info) => m_Text.Value = info;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Missing settings fail the pattern too, so they count as not allowed.
        Owner.SetActive(LocalPlayerDatabase.Settings is { showDebugInfo: true });
    }

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.P)) ToggleShow();
        GameNetManager.Inst?.EnableStatFlow = show;
        // Only the child is hidden, not the owner that carries this component, and this comes
        // before the early return so that hiding takes effect.
        Owner.Children[0].SetActive(show);
        if (!show) return;
        InGameReport? report = InGameReport.Inst;
        sb.Clear().Append($"FPS:{report?.FPS ?? 0}\nPingGame:{report?.GetPingDelay() ?? 0}ms\nPingUdp:{UdpPingBehaviour.Delay}ms\nMsgDelay:{report?.MsgDelay ?? 0}ms");
        if (state == c_Full) AppendAll();
        UpdateText(sb.ToString());
    }

    void AppendAll()
    {
        GameNetManager? link = GameNetManager.Inst;
        SlitherBody? own = PlayerController.Inst?.SlitherBody;
        (int width, int height) = Renderer.Device.Screen;
        sb.Append($"\nRoleID:{InGameScene.Inst?.PlayerID}\nServerIP/Port:{link?.Host}/{link?.Port}\nScreen:{width},{height}\nBeans:{BeanManager.Inst?.BeanCount ?? 0}");
        sb.Append($"\nWidth:{own?.Width ?? 0:N2}\nLength:{own?.Length ?? 0:N2}\nVisual Length:{GetVisualLength(own):N2}");
        // Without a link these values are null and print as nothing, unlike the figures above that
        // fall back to 0.
        sb.Append($"\nSend:{link?.SendRate / 1024f:N1}KB/s, {link?.SendTotal / 1024f:N1}KB\nRecv:{link?.RecvRate / 1024f:N1}KB/s, {link?.RecvTotal / 1024f:N1}KB\n");
        sb.Append(link?.StatFlow);
        if (m_ServerStat != null) sb.Append("Server Stat:=============\n").Append(m_ServerStat);
    }

    /// <summary>
    /// Adds up the distances between neighbouring points: (0,0), (3,4), (3,10) give 5 + 6 = 11.
    /// Fewer than two points give 0.
    /// </summary>
    static float GetVisualLength(SlitherBody? body) => body?.PosList.Zip(body.PosList.Skip(1), Vector2.Distance).Sum() ?? 0;

    void IExample.ShowExample()
    {
        state = c_Full;
        Owner.SetActive(true);
        m_Example = true;
    }

    protected override void OnDestroyed()
    {
        // The static state outlives this object, so an example that forced the full view has to
        // switch it off again.
        if (m_Example) state = c_Hidden;
    }
}
