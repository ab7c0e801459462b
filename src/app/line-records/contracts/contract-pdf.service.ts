import { inject, Injectable } from '@angular/core';
import { defer, delay, from, Observable, switchMap } from 'rxjs';
import { Files } from '../../platform/files';
import { ContractSummary, isServiceContract } from './contract-summary';
import { ContractsHttpService } from './contracts-http.service';
import { ServiceContractService } from './service-contract.service';

const FILE_NAME = 'contrato-servicio.pdf';
/** Milliseconds between writing a contract and saving it. */
const SETTLING = 1500;

/** Contracts as PDF files, in Base64: those that the operator keeps, and the one that the app writes. */
@Injectable({ providedIn: 'root' })
export class ContractPdfService {
  private readonly contractsHttp = inject(ContractsHttpService);
  private readonly serviceContract = inject(ServiceContractService);
  private readonly files = inject(Files);

  read(contract: ContractSummary): Observable<string> {
    return isServiceContract(contract)
      ? this.serviceContract.write()
      : this.contractsHttp.getContractByIdBase64(contract.number);
  }

  download(contract: ContractSummary): Observable<void> {
    return this.read(contract).pipe(
      delay(isServiceContract(contract) ? SETTLING : 0),
      switchMap((pdf) => this.downloadAuto(pdf)),
    );
  }

  /** Saves a contract over the last one, and opens it. */
  downloadAuto(pdf: string): Observable<void> {
    return defer(() => from(this.saveAndOpen(pdf)));
  }

  private async saveAndOpen(pdf: string): Promise<void> {
    const uri = await this.files.save(FILE_NAME, pdf, 'application/pdf');
    // the file is saved, even if the customer chooses no app to open it
    if (uri) await this.files.open(uri).catch(() => undefined);
  }
}
