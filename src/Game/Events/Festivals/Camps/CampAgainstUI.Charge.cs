/*
 * Turns presses of the charge button into requests and plays the results back singly. Pressing
 * starts a timer; its first tick marks the button as held and sends a handful, while a release
 * before that sends one. ChargeEnergySuccess queues the results, HandleEnergyQue takes them out,
 * and AddLocalEnergy counts them into the shared m_BaseInfo and m_OtherInfo. Once the queue is
 * empty and the button is free, RefreshAllInfo replaces these counts by the servers'.
 */
using GameMessages;

namespace Game;

// A press spends one energy, holding spends a handful again and again. The servers' results are shown one after the other.
public partial class CampAgainstUI
{
    public readonly record struct EnergyStruct(int energy, bool isCritical);

    public SceneObject m_ChargeButton;

    /// <summary>Seconds until holding begins, and between its requests.</summary>
    public float m_PressedTime = .5f;
    public int m_EachChargeCount = 5;

    readonly Queue<EnergyStruct> m_EnergyQueue = [];
    bool m_IsChargeEnergyPressed, m_IsShowingCharges;

    bool IsCharging => m_IsChargeEnergyPressed || m_IsShowingCharges;

    public void OnChargeEnergyDown()
    {
        StopHolding();
        Opening.Every(m_PressedTime, m_PressedTime, ContinueChargeEnergy);
    }

    public void OnChargeEnergyUp()
    {
        // Must be read before StopHolding clears it, or a long hold would end with one more
        // charge.
        bool wasHeld = m_IsChargeEnergyPressed;
        StopHolding();
        // After a hold, fetching is left to HandleEnergyQue if results are still being shown.
        if (!wasHeld && CanCharge()) Opening.Send(new HttpRequestCampChargeEnergy { count = 1 }, ChargeEnergySuccess);
        else if (wasHeld && !m_IsShowingCharges) RefreshAllInfo();
    }

    static bool CanCharge()
    {
        if (!IsRunning) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        return IsRunning;
    }

    void StopHolding()
    {
        m_IsChargeEnergyPressed = false;
        Opening.Cancel(ContinueChargeEnergy);
    }

    void ContinueChargeEnergy()
    {
        m_IsChargeEnergyPressed = true;
        if (CanCharge()) Opening.SendNoWait(new HttpRequestCampChargeEnergy { count = m_EachChargeCount }, ChargeEnergySuccess);
        else Opening.Cancel(ContinueChargeEnergy);
    }

    void ChargeEnergySuccess(HttpResponseCampChargeEnergy answer)
    {
        // The index counts results without points too, since criticalIndex refers to places in the
        // whole answer: results 3, 0, 8 with criticalIndex 2 queue a normal 3 and a critical 8.
        foreach ((int i, int points) in (answer.results ?? []).Index())
            if (points > 0) m_EnergyQueue.Enqueue(new(points, ArrayUtility.Contains(answer.criticalIndex, i)));
        // Playback is already running and will reach the new results; a second timer isn't wanted.
        if (m_IsShowingCharges) return;
        m_IsShowingCharges = true;
        // At .5 seconds and 5 per request, one result shows every .1 seconds, so a handful lasts
        // until the next request.
        Opening.Every(0, m_PressedTime / m_EachChargeCount, HandleEnergyQue);
    }

    void HandleEnergyQue()
    {
        if (m_EnergyQueue.TryDequeue(out EnergyStruct charge))
        {
            AddLocalEnergy(charge);
            return;
        }
        m_IsShowingCharges = false;
        Opening.Cancel(HandleEnergyQue);
        // While the button is held more answers may come, and the next one starts the playback
        // again.
        if (m_IsChargeEnergyPressed) return;
        m_Effect.StopEffect();
        RefreshAllInfo();
    }

    /// <summary>Counts ahead of the servers, whose totals are fetched when the charges are through.</summary>
    void AddLocalEnergy(EnergyStruct charge)
    {
        if (m_BaseInfo is not { } mine || m_OtherInfo is not { } contest) return;
        m_Effect.PlayEffect(MyCamp, charge);
        contest.myContribute += charge.energy;
        if (MyCamp == Camp.RED) contest.redEnergy += charge.energy;
        if (MyCamp == Camp.BLUE) contest.blueEnergy += charge.energy;
        foreach (CampAwardInfo award in mine.myAwards ?? [])
            if (award.state == Ahead && award.targetProg <= contest.myContribute) award.state = Claimable;
        // Comes after the totals and awards have changed, because it raises m_OnRefresh and so has
        // them drawn. It writes to the same object as mine, which is why the next check sees the
        // new energy.
        SetMyEnergy(Math.Max(0, mine.myEnergy - 1));
        // The button goes with the last energy, so its release may never be heard.
        if (mine.myEnergy == 0) StopHolding();
    }
}
