/*
 * Gives listeners one overridable handler for each kind of message of a running match.
 * GameNetManager passes on what the server sends and what a local match has queued, so a subclass
 * need not know which of them spoke. The handlers here are empty, so a subclass overrides just
 * those it needs and the rest are ignored. Records of a local match are posted from its own thread
 * but handed out in the manager's OnFrame, where the queue is emptied before the base class does
 * its own work.
 */
using GameMessages;
using LightNet;

namespace Game;

/// <summary>Hears what the match server says, or the local one, from its creation until it is destroyed, also while it is disabled.</summary>
public abstract class GameNetBehaviour : LightNetBehaviour
{
    /// <summary>
    /// The manager must exist by now: if Inst is null, the listener is not added, and nothing here
    /// tries again later. A subclass that overrides this has to call the base method, or its
    /// handlers stay silent.
    /// </summary>
    protected override void OnCreated() => GameNetManager.Inst?.AddListener(this);

    /// <summary>
    /// A local record is the very object that the match posted, so handlers should only read it.
    /// Slow work in a handler holds up the frame.
    /// </summary>
    public virtual void OnDebugGizmosSphere(RpcDebugGizmosSphere msg) { }
    public virtual void OnDebugGizmosRect(RpcDebugGizmosRect msg) { }
    public virtual void OnDebugStat(RpcDebugStat msg) { }
    public virtual void OnRemoteError(RpcError msg) { }
    public virtual void OnSceneInitialize(RpcSceneInitialize msg) { }
    public virtual void OnReSpawn(RpcReSpawn msg) { }
    /// <summary>
    /// Beans and beans from a slither have separate messages for spawning and refreshing, so a
    /// listener that keeps track of both has to override both pairs.
    /// </summary>
    public virtual void OnBeanSpawned(RpcBeanSpawned msg) { }
    public virtual void OnBeanDevoured(RpcBeanDevoured msg) { }
    public virtual void OnBeanFromSlitherSpawned(RpcBeanFromSlitherSpawned msg) { }
    public virtual void OnBeanRefresh(RpcBeanRefresh msg) { }
    public virtual void OnBeanFromSlitherRefresh(RpcBeanFromSlitherRefresh msg) { }
    public virtual void OnSlitherHeadSync(RpcSlitherHeadSync msg) { }
    /// <summary>
    /// The body is covered by several messages, for the body itself, its base and its factors;
    /// overriding one does not bring in the others.
    /// </summary>
    public virtual void OnSlitherBodySync(RpcSlitherBodySync msg) { }
    public virtual void OnSlitherBodyBaseSync(RpcSlitherBodyBaseSync msg) { }
    public virtual void OnSlitherBodyFactorsSync(RpcSlitherBodyFactorsSync msg) { }
    public virtual void OnRankSync(RpcRankSync msg) { }
    public virtual void OnTeamInfoSync(RpcTeamInfoSync msg) { }
    /// <summary>
    /// Here the parameter tells more than the name: the message is about a team's length.
    /// </summary>
    public virtual void OnLengthAdd(RpcTeamAddLengthSync msg) { }
    /// <summary>
    /// The end of a game has many handlers, here and further down, each with its own message type.
    /// A listener that must notice every kind of ending cannot rely on OnGameOver alone.
    /// </summary>
    public virtual void OnGameOverRanks(RpcGameOverRanks msg) { }
    public virtual void OnGameOverOfficialCompetitionRanks(RpcOfficialCompetitionGameOverRanks msg) { }
    public virtual void OnGameOver(RpcGameOver msg) { }
    public virtual void OnMiniMapSync(RpcMiniMapSync msg) { }
    public virtual void OnPong(RpcPong msg) { }
    public virtual void OnNameSync(RpcNameSync msg) { }
    public virtual void OnChangingSkillSync(RpcChangingSkillSync msg) { }
    public virtual void OnInfoSync(RpcInfoSync msg) { }
    public virtual void OnWitnessTotal(RpcWitnessTotal msg) { }
    public virtual void OnWitnessMy(RpcWitnessMy msg) { }
    public virtual void OnGameOverSelfRank(RpcGameOverSelfRank msg) { }
    public virtual void OnWitnessNewAdd(RpcWitnessNewAdd msg) { }
    /// <summary>
    /// Some handlers have Rpc in their name and others do not, without a difference in how they are
    /// declared; search by message type to find the right one.
    /// </summary>
    public virtual void OnRpcWitnessWords(RpcWitnessWords msg) { }
    public virtual void OnRpcWitnessWordsGift(RpcWitnessWordsGift msg) { }
    public virtual void OnRpcCustomWitnessWords(RpcCustomWitnessWords msg) { }
    public virtual void OnRpcVoiceData(RpcVoiceData msg) { }
    public virtual void OnRpcSysInfoWords(RpcSysInfoWords msg) { }
    public virtual void OnRpcWantVoiceChat(RpcWantVoiceChat msg) { }
    public virtual void OnRpcVoiceChatStatus(RpcVoiceChatStatus msg) { }
    public virtual void OnLoginUdpConfirmed(RpcLoginUdpConfirmed msg) { }
    public virtual void OnRpcKiller(RpcKiller msg) { }
    public virtual void OnTeamGameOverRank(RpcTeamGameOverRank msg) { }
    public virtual void OnTeamGameOverSummary(RpcTeamGameOverSummary msg) { }
    public virtual void OnMatchGameOverSummary(RpcMatchGameOverSummary msg) { }
    public virtual void OnMedalInfo(RpcMedalInfo msg) { }
    public virtual void OnTeamCaptainDeath(RpcTeamCaptainDeathSync msg) { }
    public virtual void OnTeamCommandSync(RpcTeamCommandSync msg) { }
    public virtual void OnFlyBeansSync(RpcFlyBeansSync msg) { }
    public virtual void OnFlyBeanDevoured(RpcFlyBeanDevoured msg) { }
    public virtual void OnPlayerInfoSync(RpcPlayerInfoSync msg) { }
    public virtual void OnJackpotGameOverSummary(RpcJackpotGameOverSummary msg) { }
    public virtual void OnTalentedSkillSync(RpcTalentedSkillSync msg) { }
    public virtual void OnTalentedSkillSetOff(RpcTalentedSkillSetOff msg) { }
    public virtual void OnTalentedSkillInit(RpcTalentedSkillInit msg) { }
    public virtual void OnJackpotRankInit(RpcJackpotRankInit msg) { }
    /// <summary>
    /// The handlers ending in _2 have message types of their own and are not called by those
    /// without it. Overriding OnBeanSpawned, for example, leaves OnBeanSpawned_2 empty, so a
    /// listener that has to follow both forms needs both.
    /// </summary>
    public virtual void OnBeanSpawned_2(RpcBeanSpawnedByWidth msg) { }
    public virtual void OnBeanDevoured_2(RpcBeanDevoured_2 msg) { }
    public virtual void OnBeanRefresh_2(RpcBeanRefreshByWidth msg) { }
    /// <summary>
    /// Has no counterpart without the ending, unlike its neighbours: birth and death share this one
    /// message.
    /// </summary>
    public virtual void OnSlitherBirthDeathSync(RpcSlitherBirthDeathSync msg) { }
    public virtual void OnSlitherBodyFactorsSync_2(RpcSlitherBodyFactorsSync_2 msg) { }
    public virtual void OnSlitherBodyBaseSync_2(RpcSlitherBodyBaseSync_2 msg) { }
    public virtual void OnSlitherInViewSync(RpcSlitherInViewSync msg) { }
    public virtual void OnTransfersSync(RpcTransfers msg) { }
    public virtual void OnRpcKilled(RpcKilled msg) { }
    public virtual void OnActiveSkillsSync(RpcActiveSkillsSync msg) { }
    public virtual void OnFlyBeansExtraSync(RpcFlyBeansExtraSync msg) { }
    public virtual void OnRpcProtectedAreaSync(RpcProtectedAreaSync msg) { }
    public virtual void OnRpcSurvivalSync(RpcSurvivalSync msg) { }
    /// <summary>
    /// Battle royale has separate endings for single players and teams; the team one is
    /// OnTeamBROver.
    /// </summary>
    public virtual void OnBattleRoyaleOver(RpcBattleRoyaleOver msg) { }
    public virtual void OnBattleRoyaleLength(RpcBattleRoyaleLength msg) { }
    public virtual void OnRpcAirDropArea(RpcAirDropArea msg) { }
    public virtual void OnRpcAirDrop(RpcAirDrop msg) { }
    public virtual void OnRpcTeamSurvivalSync(RpcTeamSurvivalSync msg) { }
    public virtual void OnTeamBROver(RpcTeamBROver msg) { }
    public virtual void OnRpcGetWitness(RpcGetWitness msg) { }
    public virtual void OnStartWitness(RpcStartWitness msg) { }
    public virtual void OnRpcTeamBRCommandSync(RpcTeamBRCommandSync msg) { }
    public virtual void OnRpcBioKilled(RpcBioKilled msg) { }
    public virtual void OnRpcBioOver(RpcBioOver msg) { }
    public virtual void OnRpcGemOver(RpcGemOver msg) { }
    public virtual void OnRpcBioSnakeNum(RpcBioSnakeNum msg) { }
    /// <summary>
    /// The only message type here without the Rpc prefix, so a search for that prefix misses it.
    /// </summary>
    public virtual void OnUnionMatchInitUnionName(UnionMatchInitUnionName msg) { }
    public virtual void OnRpcAreaOperate(RpcAreaOperate msg) { }
    public virtual void OnSingleArenaInfo(RpcSingleArenaPlayerInfo msg) { }
    public virtual void OnRpcCustomInfo(RpcCustomInfo msg) { }
    public virtual void OnRpcGemStart(RpcGemStart msg) { }
    public virtual void OnTalentedSkillInfoSync(RpcTalentedSkillInfoSync msg) { }
    public virtual void OnRpcRoleDieSync(RpcRoleDieSync msg) { }
}
