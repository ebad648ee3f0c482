/*
 * Lists the friend-count metrics, whose names TrackEnums turns into wire words.
 */
namespace Norvo.Mvt.Services.Track;

public enum NumFriendsMetric { NumNeighbor, NumSnFriends, NumFriendsWithApp, NumNonFriendNeighbors }
