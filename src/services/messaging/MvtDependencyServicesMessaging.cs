/*
 * Registers MessagingServiceNoOp as the MessagingServiceBase, so a caller that resolves the base
 * class here gets a failed result from its calls.
 */
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Messaging;

public sealed class MvtDependencyServicesMessaging
    : Core.Mvt.Dependency<MvtDependencyCorePlatform, MvtDependencyServicesCommon>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        builder.SetFactory<MessagingServiceBase>(_ => new MessagingServiceNoOp());
    }
}
